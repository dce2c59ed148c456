namespace Fletchwise.Menus.Home.FocusOn;

/// <summary>What all cards of a row share.</summary>
public sealed class Context
{
    /// <summary>The card in the middle.</summary>
    public int ScrollSelectedIndex { get; set; }

    /// <summary>The card that shows its name; -1: none yet</summary>
    public int SelectedIndex { get; set; } = -1;

    /// <summary>Told the card, and whether the choice goes on to its game.</summary>
    public required Action<int, bool> OnCellClicked { get; init; }
}
