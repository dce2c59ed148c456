namespace Fletchwise.Ui.Look;

/// <summary>What a word or a sign says by its colour; the theme knows which colour that is.</summary>
public enum Tone
{
    Plain,

    /// <summary>A second line.</summary>
    Soft,

    /// <summary>A placeholder.</summary>
    Faint,

    /// <summary>The best, the first, what was won.</summary>
    Gold,

    /// <summary>Player 1, links.</summary>
    Blue,

    /// <summary>Player 2.</summary>
    Orange,

    /// <summary>Connected, done, online.</summary>
    Green,

    /// <summary>Wrong, or cannot be undone.</summary>
    Red,
}
