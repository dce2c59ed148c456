using System.Numerics;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Never misses: it flies to its monster, wherever that runs, and falls away if the monster is dead before.</summary>
public sealed class Dart : Component
{
    private const float MetersPerSecond = 500, EyeHeight = 5;
    private const double SecondsInBody = 1;

    private StagePropertyData data;
    private Enemy? target; // null: it has hit
    private int life;

    public required SoundSource Voice { get; init; }

    /// <summary>Gone with the hit.</summary>
    public required MeshRenderer Shaft { get; init; }

    /// <summary>Stays for a moment: nobody sees the dart itself.</summary>
    public required Trail Trail { get; init; }

    public required Transform Impact { get; init; }

    public void Init(StagePropertyData data, Enemy target)
    {
        (this.data, this.target, life) = (data, target, target.Lives);
        // It lies on the rail for a frame, and looks where it goes.
        Transform.LookAt(target.Transform.Position + Vector3.UnitY * EyeHeight);
        Trail.Begin();
    }

    /// <summary>It has arrived.</summary>
    public IEnumerator<Wait> DestroySelf()
    {
        AudioMgr.ins.Play("Voice/StageProperty/Dart_Hit", Voice);
        target?.Hitted(data.atk, false, PlayerTypeEnum.First);
        target = null;
        Shaft.Enabled = false;
        Impact.Play();
        yield return Wait.Seconds(SecondsInBody);
        GameObject.Destroy();
    }

    protected override void OnFrame()
    {
        if (target is null) return;
        // The body may carry another monster by now.
        if (!target.Exists() || target.Lives != life || target.isDead)
        {
            GameObject.Destroy();
            return;
        }

        var goal = target.Transform.Position + Vector3.UnitY * EyeHeight;
        Transform.LookAt(goal);
        Transform.Position = Transform.Position.Towards(goal, MetersPerSecond * Clock.FrameSeconds);
        if (Transform.Position.IsSame(goal)) Start(DestroySelf());
    }
}
