using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>Loses each part of what goes between players and their server, for a whole evening.</summary>
public static class LostParts
{
    public static void Run() => EachStep.Fail(Evening.Names, Enum.GetValues<LineTrouble>(), Evening.Play);
}
