using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>One of several things to choose from.</summary>
/// <param name="Key">of its text; null: a plain <see cref="Text"/>, or its icon alone</param>
public sealed record Entry(string? Key = null)
{
    /// <summary>Of its object; null: its key or its text</summary>
    public string? Name { get; init; }

    /// <summary>null: that of its key</summary>
    public string? Text { get; init; }

    /// <summary>Fill the gaps of the text of its key.</summary>
    public object?[] Arguments { get; init; } = [];

    /// <summary>null: words alone</summary>
    public Icon? Icon { get; init; }

    /// <summary>Something that ends what the player does here, as signing out: it is never the chosen one.</summary>
    public bool IsDanger { get; init; }

    public static implicit operator Entry(string key) => new(key);
}
