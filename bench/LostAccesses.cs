using Fletchwise.Staging;
using Fletchwise.Staging.Online;

namespace Fletchwise.Bench;

/// <summary>
/// Plays a few evenings again and again. Each time the disk makes trouble at another access to the game's data folder. Tells
/// which ones end otherwise than without that; none should. <c>LostAccesses "full*"</c> plays only that trouble. On Linux only.
/// </summary>
public static class LostAccesses
{
    public static void Run()
    {
        foreach (var trouble in Enum.GetValues<DiskTrouble>().Where(static each => Asked.Concerns($"{each}")))
            EachStep.Fail($"{trouble}", access => Weekend.Play(trouble, access));
    }
}
