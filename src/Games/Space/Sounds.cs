using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace HyperspaceGame;

internal static class Sounds
{
    private const string Folder = "Hyperspace/Audios/";

    public const string Shooting = Folder + "Shooting", Broken = Folder + "Broken", Miss = Folder + "Miss", Tick = "Audios/tick";

    /// <summary>One each second before a level.</summary>
    public static readonly string[] Starts = [Folder + "Start_1", Folder + "Start_2", Folder + "Start_3"];

    /// <summary>Of each of the last seconds.</summary>
    public static string Beat => Starts[0];

    /// <param name="from">where it is heard; null: in the middle</param>
    public static void Play(string path, Transform? from = null)
    {
        if (UserSettings.ins.openEffect) SoundSource.PlayOnce(Stage.Current.Resources.Clip(path), from: from);
    }
}
