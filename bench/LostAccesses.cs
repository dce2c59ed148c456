using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Lets the disk make trouble at each access to the game's data folder: first with the store alone, then in the whole game. On
/// Linux only.
/// </summary>
public static class LostAccesses
{
    public static void Run() => EachStep.Fail(["store", "game"], Enum.GetValues<DiskTrouble>(),
        static (name, how, access) => name == "store" ? Diary.Write(how, access) : Weekend.Play(how, access));
}
