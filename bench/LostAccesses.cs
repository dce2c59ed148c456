using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays a few evenings again and again, first with the store alone. Each time the disk makes trouble at another access to the
/// game's data folder. Tells which ones end otherwise than without that; none should. <c>LostAccesses "game, full*"</c> plays
/// only those. On Linux only.
/// </summary>
public static class LostAccesses
{
    public static void Run()
    {
        Play("store", Diary.Write);
        Play("game", Weekend.Play);
    }

    private static void Play(string name, Func<DiskTrouble, int?, string?> play)
    {
        foreach (var trouble in Enum.GetValues<DiskTrouble>())
            if (Asked.Concerns($"{name}, {trouble}")) EachStep.Fail($"{name}, {trouble}", access => play(trouble, access));
    }
}
