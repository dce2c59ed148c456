using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays evenings at a server again and again. Each time another part of what goes between both is lost, once. Tells which
/// evenings end otherwise than without that; none should. <c>LostParts "friends*"</c> plays only those that begin so. With
/// <c>line=holds</c> no line breaks: from that part on, nothing gets through on it, as where a router has forgotten it.
/// </summary>
public static class LostParts
{
    public static void Run()
    {
        var holds = Asked.Text("line") == "holds";
        foreach (var name in Evening.Names.Where(Asked.Concerns)) EachStep.Fail(name, part => Evening.Play(name, part, holds));
    }
}
