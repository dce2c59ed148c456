namespace Fletchwise.Menus.Home.FocusOn;

/// <summary>What a card shows.</summary>
/// <param name="Sprite">the path of its picture</param>
/// <param name="Name">for developers; players read the text of <paramref name="TextId"/></param>
/// <param name="Detail">the key of a second line; null: none</param>
public sealed record ItemData(string Sprite, string Name, string TextId, string? Detail = null, params object?[] DetailArguments)
{
    /// <summary>Its game can't be played yet.</summary>
    public bool IsLocked { get; init; }
}
