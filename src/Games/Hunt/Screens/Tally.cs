using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>A supply that runs out: what it is, how much of it is left, and a bar.</summary>
internal sealed class Tally(Icon icon) : Section
{
    private const float Units = 216;

    private readonly Strong text = new() { Name = "Text", Wraps = false };
    private readonly Meter progress = new() { Name = "Progress" };
    private (int Left, int Full) shown = (-1, -1);

    /// <summary>What it is, in the player's language.</summary>
    public required Func<string> Words { get; init; }

    public void Show(int left, int full)
    {
        if (shown == (left, full)) return;
        shown = (left, full);
        text.Text = $"{Words()}: {left}/{full}";
        progress.Left = full > 0 ? left / (float)full : 0;
    }

    protected override Element Build() => new Row
    {
        Spacing = 14,
        Children =
        [
            new Symbol { Icon = icon, Size = 36 },
            new Column { Name = "Rest", Width = Units, Spacing = 6, Children = [text, progress] },
        ],
    };
}
