using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The cue is a shot that somebody else fires, farther away the harder it is.</summary>
public sealed class ListenSoundTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : CueDrill<ListenSoundTrainInfoDifficultyData, ListenSoundTrainScoreData>(callBack, info, difficultyType)
{
    private const string Gunshot = "Audio/GunShot/Pistol_01_Fire_01_SFX";

    protected override void GiveCue()
        => SoundManager.GetInstance().PlaySoundEffect(Gunshot, isLoop: false, volume: m_DifficultyData.volume);
}
