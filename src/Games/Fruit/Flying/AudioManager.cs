/*
 * Finds the game's clips by path and plays them if the settings allow effects. Callers mostly name
 * a category, whose clip is picked with the dice of the current stage; the bullseye tones go by a
 * count instead. Each lookup ends in Find, so a stage must be current by then. The getters hand
 * out clips without asking the settings.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>The sounds of the game: of each kind one is picked by chance.</summary>
public static class AudioManager
{
    public const string BackgroundMusic = "Music/arcade";

    private const string Folder = "FruitMaster/Audios/";
    /// <summary>
    /// The tones are numbered from 1, and longer rows stay on the last: 8 in a row still plays
    /// Bullseye_6.
    /// </summary>
    private const int BullseyeTones = 6;
    private const string LooseLifeSound = Folder + "LooseLife", GameOverSound = Folder + "GameOver", FuseSound = Folder + "Fuse";

    /// <summary>
    /// The number of a category is the index of its row, so the rows must keep the order of
    /// SoundCategory. The empty one has nothing to pick from.
    /// </summary>
    private static readonly string[][] sounds =
    [
        [Folder + "FruitSmash_1", Folder + "FruitSmash_2", Folder + "FruitSmash_3"], [Folder + "BombExplode"],
        [Folder + "ArrowFire_1", Folder + "ArrowFire_2"], [Folder + "CannonFire"], [],
        [Folder + "GunFire_1", Folder + "GunFire_2"],
    ];

    public static Clip? GetBackgroundMusic() => Find(BackgroundMusic);

    public static Clip? GetLooseLifeSound() => Find(LooseLifeSound);

    public static Clip? GetGameOverSound() => Find(GameOverSound);

    public static Clip? GetFuseSound() => Find(FuseSound);

    public static Clip? GetRandomSound(SoundCategory cat) => Find(Stage.Current.Dice.Pick(sounds[(int)cat]));

    /// <param name="from">where it is heard; null: in the middle</param>
    public static void Play(SoundCategory cat, Transform? from = null) => Play(GetRandomSound(cat), from);

    /// <param name="inARow">1: the first one</param>
    public static void PlayBullseye(int inARow) => Play(Find($"{Folder}Bullseye_{Math.Min(inARow, BullseyeTones)}"));

    public static void Play(Clip? clip, Transform? from = null)
    {
        // By now the clip is picked: the overload for a category does that with effects off, too.
        if (UserSettings.ins.openEffect) SoundSource.PlayOnce(clip, from: from);
    }

    /// <summary>An object that is heard once.</summary>
    /// <param name="delay">after which it is gone, in seconds; 0: it stays</param>
    public static GameObject InstantiateTemprorarySound(SoundCategory cat, Vector3 position, float delay)
    {
        var source = new SoundSource();
        var sound = new GameObject("Sound") { At = position, With = [source] };
        // The object exists in any case, so the caller gets one even if it stays silent.
        if (UserSettings.ins.openEffect && cat != SoundCategory.None)
        {
            source.Clip = GetRandomSound(cat);
            source.Play();
        }

        if (delay > 0) GamingManager.DelayDestroy(source, sound, delay);
        return sound;
    }

    private static Clip? Find(string path) => Stage.Current.Resources.Clip(path);
}
