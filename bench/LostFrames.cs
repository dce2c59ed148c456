using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>Lets each step between bows or guns and the game go wrong.</summary>
public static class LostFrames
{
    public static void Run() => EachStep.Fail(BowEvening.Names, Enum.GetValues<Stumble>(), BowEvening.Play);
}
