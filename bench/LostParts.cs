using Fletchwise.Staging.Online;

namespace Fletchwise.Bench;

/// <summary>
/// Plays evenings at a server again and again. Each time another part of what goes between both is lost, once. Tells which
/// evenings end otherwise than without that; none should. <c>LostParts "friends*"</c> plays only those that begin so.
/// </summary>
public static class LostParts
{
    public static void Run()
    {
        foreach (var name in Evening.Names.Where(Asked.Concerns))
        {
            var (whole, part) = (Evening.Play(name), 0);
            for (; Play(name, part) is { } end; part++)
                if (end != whole) Console.WriteLine($"{name} without part {part}:\n{end}\nin place of:\n{whole}\n");
            Console.WriteLine($"{name}: {part} parts");
        }
    }

    private static string? Play(string name, int part)
    {
        try { return Evening.Play(name, part); }
        catch (TimeoutException exception) { return exception.Message; }
    }
}
