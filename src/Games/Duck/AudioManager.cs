/*
 * Turns events of the duck hunt into clips that AudioMgr plays. Sounds of a duck, a heart or the
 * dog go through PlayOn and come from a source on that object, while the general ones are played
 * without a source. PlayHiddenDuck also uses a source but goes past PlayOn, because IsEverywhere
 * would take away the direction that it is meant to give.
 */
using Fletchwise.App.Sound;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The sounds of the duck hunt by what they are for.</summary>
internal static class AudioManager
{
    private const string Folder = "DuckHunter/Audios/";

    public static void PlayBtn() => AudioMgr.ins.PlayBtn();

    /// <summary>
    /// This clip lies outside Folder, so its path is written in full.
    /// </summary>
    public static void PlayGunShoot() => AudioMgr.ins.Play("Audios/gun_shoot");

    public static void PlayShoot() => AudioMgr.ins.Play(Folder + "Shoot");

    public static void PlayDuckHit(GameObject duck) => PlayOn(duck, "DuckHit");

    public static void PlaySplash(GameObject duck) => PlayOn(duck, "Splash");

    /// <summary>Heard from the side where it sits.</summary>
    public static void PlayHiddenDuck(GameObject nest)
        => AudioMgr.ins.Play(Folder + "HiddenDuck", AudioMgr.GetAudioSource(nest));

    public static void PlayHeart(GameObject heart) => PlayOn(heart, "Heart");

    public static void PlayDogTaunt(GameObject dog) => PlayOn(dog, "DogTaunt");

    public static void PlayDogHappy(GameObject dog) => PlayOn(dog, "DogHappy");

    public static void PlayGameStart() => AudioMgr.ins.Play(Folder + "GameStart");

    public static void PlayGameOver() => AudioMgr.ins.Play(Folder + "GameOver");

    public static void PlayGamePass() => AudioMgr.ins.Play(Folder + "GamePass");

    public static void PlayFullScore() => AudioMgr.ins.Play(Folder + "FullScore");

    /// <summary>
    /// The name goes without a path: "Splash" becomes "DuckHunter/Audios/Splash".
    /// </summary>
    private static void PlayOn(GameObject who, string name)
    {
        var source = AudioMgr.GetAudioSource(who);
        // A flat picture has no distance.
        source.IsEverywhere = true;
        AudioMgr.ins.Play(Folder + name, source);
    }
}
