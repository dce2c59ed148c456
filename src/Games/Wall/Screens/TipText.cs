/*
 * Keeps one tip box, which Show fills and reveals from anywhere in the game. OnCreated enters the
 * box in _Instance and hides it; before that Show does nothing. OnFrame hides it again when its
 * time is over.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>A small box with a tip, which goes after three seconds.</summary>
public sealed class TipText : Section
{
    private const float Seconds = 3;

    private static readonly Slot<TipText?> _Instance = new(static () => null);

    private readonly Body text = new() { Align = Alignment.MiddleCenter };
    private double end;

    public static void Show(string text)
    {
        if (_Instance.Value is not { } box) return;
        box.text.Text = "<color=#2FFFEC>提示</color>\n" + text;
        // A new tip replaces the old one and starts the time again: shown at second 10 and again
        // at 12, the box goes at 15.
        box.end = box.Clock.GameSeconds + Seconds;
        box.IsVisible = true;
    }

    protected override Element Build() => new Glass { Padding = new Edges(28, 12), Children = [text] };

    protected override void OnCreated()
    {
        _Instance.Value = this;
        IsVisible = false;
    }

    protected override void OnFrame()
    {
        if (Clock.GameSeconds >= end) IsVisible = false;
    }
}
