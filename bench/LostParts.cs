using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays evenings at a server again and again. Each time another part of what goes between both is lost, once. Tells which
/// evenings end otherwise than without that; none should. Its line breaks; or holds, and nothing gets through any more, as where a
/// router has forgotten it; or the game dies there. <c>LostParts "friends, hold*"</c> plays only those.
/// </summary>
public static class LostParts
{
    public static void Run()
    {
        foreach (var name in Evening.Names)
        {
            foreach (var fault in Evening.Faults)
                if (Asked.Concerns($"{name}, {fault}")) EachStep.Fail($"{name}, {fault}", part => Evening.Play(name, part, fault));
        }
    }
}
