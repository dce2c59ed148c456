using Fletchwise.App.Sound;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Something on the field that an arrow sets off.</summary>
public abstract class StageProperty : Component
{
    public required SoundSource Voice { get; init; }

    public abstract StagePropertyType propType { get; }

    /// <summary>Seconds until it can be set off again.</summary>
    public float cdLimit { get; protected set; }

    protected StagePropertyData propData => StagePropertyModule.GetInstance().GetData((int)propType);

    protected static GameMananger Game => GameMananger.GetInstance();

    public abstract void PropTrigger(PlayerTypeEnum player);

    /// <summary>As at the beginning of a game.</summary>
    public abstract void ResetProp();

    protected void Play(string sound) => AudioMgr.ins.Play("Voice/" + sound, Voice);
}
