namespace Fletchwise.App.Playing;

/// <summary>A game for two who shoot at the same time, each with a controller.</summary>
/// <param name="Text">the key of what it is called</param>
public sealed record TwoBows(string Scene, string Text)
{
    /// <summary>Where a camera sees the aim; null: the same scene</summary>
    public string? SceneByCamera { get; init; }

    /// <summary>One machine is enough, without an account.</summary>
    public bool NeedsNoAccount { get; init; }
}
