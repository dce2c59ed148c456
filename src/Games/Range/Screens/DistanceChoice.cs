/*
 * Shows one button for each distance that TimeLimitGameMode offers and reports the chosen one to
 * the subclass through Choose. The buttons are made in the constructor, put on the page by Build,
 * and opened to the keyboard in OnStarted.
 */
using Fletchwise.App.Sound;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Range.Screens;

/// <summary>How far away the target shall stand.</summary>
public abstract class DistanceChoice : GameChoice
{
    private readonly Row layout;

    /// <summary>
    /// The list is spread at once, so Note is called before the constructor body of a subclass has
    /// run: an override must not rely on what is set there. The order of the distances is kept, and
    /// Nearest takes the first button, so the shortest must come first.
    /// </summary>
    protected DistanceChoice() => layout = new Row
    {
        Name = "Layout", Spacing = 36, Place = Place.At(Alignment.MiddleCenter),
        Children = [.. TimeLimitGameMode.distanceCanSelected.Select(Item)],
    };

    /// <summary>The button of the nearest target.</summary>
    public RectTransform? Nearest => layout.Transform.Children.FirstOrDefault() as RectTransform;

    protected abstract void Choose(int meters);

    /// <summary>What stands below a distance; null: nothing</summary>
    protected virtual Element? Note(int meters) => null;

    protected override Element Build() => Page("distance_title", [], layout);

    protected override void OnStarted()
    {
        base.OnStarted();
        layout.GameObject.Add(new KeyBoardNavigation());
    }

    private CardButton Item(int meters) => new()
    {
        Name = $"Item{meters}", Width = 208, Spacing = 4, Padding = new Edges(12, 26, 12, 12),
        Clicked = () =>
        {
            // The choice closes before Choose runs, so whatever that opens doesn't meet this page.
            Close();
            Choose(meters);
            AudioMgr.ins.PlayLetgo();
        },
        Children =
        [
            new RangePicture { Meters = meters, Height = 186 },
            new Title { Key = "distance_meters", Arguments = [meters], Align = Alignment.MiddleCenter },
            .. Note(meters) is { } note ? [note] : Array.Empty<Element>(),
        ],
    };
}
