/*
 * Decides whether a shot leaves the barrel, and keeps the bullets and the chamber that this
 * depends on. Load sets both for a new run, Fire takes a bullet, and Reload fills the magazine.
 * Each change goes through the two properties, whose setters also send the events, so a write of
 * the same value is announced again.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The magazine and the chamber of the player's firearm during a run.</summary>
public sealed class TrainFirearm(TrainFirearmConfig config, BaseFirearmData data)
{
    private const string EmptySound = "Audio/音效/手枪没子弹", ChamberSound = "Audio/音效/上膛",
        MagazineSound = "Audio/音效/装卸弹匣";

    /// <summary>What a full magazine holds.</summary>
    public int MagazineCapacity => config.DontApplyFirearmConfig ? config.magazineCapacity : data.magazineCapacity;

    public int MagazineBulletNums
    {
        get;
        set
        {
            field = value;
            // The last bullet empties the chamber too. Reload doesn't fill it, so a firearm with
            // needChambered can't fire again until IsChambered is set.
            if (value == 0) IsChambered = false;
            EventCenter.GetInstance().RunEvent(EventKey.OnBulletNumsChanged,
                new BulletNumsEventData { magazineBulletNums = value, magazineCapacity = MagazineCapacity });
        }
    }

    public bool IsChambered
    {
        get;
        set
        {
            field = value;
            EventCenter.GetInstance().RunEvent(EventKey.OnChamberStateUpdated, new ChamberStateEventData { IsChambered = value });
            if (value) Play(ChamberSound);
        }
    }

    /// <summary>For a new run.</summary>
    public void Load()
    {
        if (config.isNeedConsumeBullet) MagazineBulletNums = MagazineCapacity;
        if (data.needChambered) IsChambered = true;
    }

    /// <returns>false: nothing left the barrel</returns>
    public bool Fire()
    {
        // Asked before the chamber: with no bullets both may be empty, and then only the empty
        // magazine is reported.
        if (config.isNeedConsumeBullet && MagazineBulletNums <= 0)
        {
            Play(EmptySound);
            EventCenter.GetInstance().RunEvent(EventKey.OnShootWitchEmptyBullets);
            return false;
        }

        if (data.needChambered && !IsChambered)
        {
            EventCenter.GetInstance().RunEvent(EventKey.OnShootWitchChamberEmpty);
            return false;
        }

        // Goes through the setter, so from 1 to 0 it clears IsChambered; that is why the chamber
        // is checked earlier.
        if (config.isNeedConsumeBullet) MagazineBulletNums--;
        Play(data.ShotSound);
        return true;
    }

    /// <summary>A magazine was put in.</summary>
    public void Reload()
    {
        if (!config.isNeedConsumeBullet) return;
        // Without unlimitedMagazine the count stays as it was, but the sound is still played.
        if (config.unlimitedMagazine && MagazineBulletNums < MagazineCapacity) MagazineBulletNums = MagazineCapacity;
        Play(MagazineSound);
    }

    private static void Play(string sound) => SoundManager.GetInstance().PlaySoundEffect(sound, isLoop: false);
}
