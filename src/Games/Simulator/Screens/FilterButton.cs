/*
 * Shows one filter's icon and its chosen entry on a card, and passes itself to Clicked when it is
 * hit. It opens no list: RankingUIView answers the click, then writes Chosen and IsOpen back.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What a board is about, in one respect. A shot at it offers other values.</summary>
internal sealed class FilterButton : Section
{
    private readonly Strong value = new() { Name = "Value", Wraps = false, Share = 1 };
    private readonly Symbol next = new() { Icon = Icons.Next, Tone = Tone.Soft };
    private int chosen;

    public FilterButton() => Share = 1;

    public required Icon Icon { get; init; }

    public required Entry[] Entries { get; init; }

    public required Action<FilterButton> Clicked { get; init; }

    /// <summary>
    /// An index into Entries, which must be set first and hold it, for Show reads the entry at
    /// once.
    /// </summary>
    public int Chosen
    {
        get => chosen;
        set
        {
            chosen = value;
            Show();
        }
    }

    /// <summary>
    /// Kept in no field: the icon itself is the state, so any other icon put on next would read as
    /// closed.
    /// </summary>
    public bool IsOpen { get => next.Icon == Icons.Close; set => next.Icon = value ? Icons.Close : Icons.Next; }

    protected override Element Build()
    {
        // Puts the entry at index 0 on the button even if nobody ever sets Chosen.
        Show();
        return new CardButton
        {
            Name = Icon.Name, Padding = new Edges(24, 0), Radius = 20, Clicked = () => Clicked(this),
            Children = [new Row { Share = 1, Children = [new Symbol { Icon = Icon, Tone = Tone.Soft }, value, next] }],
        };
    }

    private void Show()
    {
        // The key goes first; an entry without one falls back to its plain text.
        if (Entries[chosen] is { Key: { } key }) value.Key = key;
        else value.Text = Entries[chosen].Text ?? "";
    }
}
