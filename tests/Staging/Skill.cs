namespace Fletchwise.Staging;

/// <summary>How good a hand, an eye and a head are that shoot with a gun.</summary>
/// <param name="SwayPixels">how far beside its goal the muzzle usually points, on a screen of 720 lines</param>
/// <param name="ReactionSeconds">until the hand begins to move</param>
/// <param name="FlickSeconds">for the way to a target; a small one far away takes longer</param>
/// <param name="ReloadSeconds">for another magazine</param>
/// <param name="MistakeShare">how often the wrong thing is remembered, or seen</param>
/// <param name="HeadShare">how often he dares to aim at a head</param>
public sealed record Skill(string Name, float SwayPixels, float ReactionSeconds, float FlickSeconds, float ReloadSeconds,
    float MistakeShare, float HeadShare)
{
    public static readonly Skill Beginner = new("beginner", 37, 0.5f, 0.7f, 4.5f, 0.25f, 0.1f);
    public static readonly Skill Practised = new("practised", 23, 0.34f, 0.46f, 2.6f, 0.1f, 0.5f);
    public static readonly Skill Expert = new("expert", 13, 0.25f, 0.32f, 1.6f, 0.03f, 0.9f);
}
