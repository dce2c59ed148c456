using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Plays evenings with bows and guns again and again. Each time another step between them and the game goes wrong, once: it is
/// lost, comes twice or late, is cut, has a wrong byte, or is refused. <c>LostFrames "new*" how=Lost</c> plays only those.
/// </summary>
public static class LostFrames
{
    public static void Run()
    {
        foreach (var how in Enum.GetValues<Stumble>().Where(static how => Asked.Text("how") is not { } said || said == $"{how}"))
            foreach (var name in BowEvening.Names.Where(Asked.Concerns))
                EachStep.Fail($"{name}, {how}", step => BowEvening.Play(name, how, step));
    }
}
