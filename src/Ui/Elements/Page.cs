using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// An inner page: the way back and the title at the upper left, what changes the whole page at the upper right,
/// and its content below, which scrolls when it is higher than the window. The back key closes it, and the arrow keys reach all
/// that stands on it.
/// </summary>
public sealed class Page : Element, MenuBackInterface
{
    public const string UsualBackdrop = "art/backdrop-page";

    private const float HeaderUnits = 72, GapUnits = 20;

    /// <summary>Of the title.</summary>
    public required string Key { get; init; }

    public required Action Back { get; init; }

    /// <summary>Tabs, or what is worth knowing about the whole page.</summary>
    public Element[] Tools { get; init; } = [];

    public required Element Content { get; init; }

    /// <summary>What keys press without marking it first, for pages that ask for one thing only; null: nothing</summary>
    public Func<Selectable?>? StartAt { get; init; }

    /// <summary>What lies over it and belongs to it for the keys; null: nothing</summary>
    public Func<Transform?>? Annex { get; init; }

    /// <summary>null: plain</summary>
    public string? Backdrop { get; init; } = UsualBackdrop;

    bool MenuBackInterface.OnMenuBack()
    {
        Back();
        // It may have asked something first.
        return !this.Exists() || !GameObject.IsActive;
    }

    protected override void OnEnabled() => OpenPages.All.Add(this);

    protected override void OnDisabled() => OpenPages.All.Remove(this);

    protected override void Compose(Surround surround)
    {
        var within = surround with { Flow = null };
        var (side, end) = Margins.Of(Stage.Screen);
        GameObject.Add(new KeyBoardNavigation { StartAt = StartAt, Annex = Annex });
        new Backdrop { Path = Backdrop }.Raise(Transform, within);
        new Scroll
        {
            Name = "Content", Fills = true, Place = Place.Filling(new Edges(side, end, side, end + HeaderUnits + GapUnits)),
            Children = [Content],
        }.Raise(Transform, within);
        new Row
        {
            Name = "Header", Height = HeaderUnits, Place = Place.Top(new Edges(side, 0, side, end)),
            Children =
            [
                new IconButton { Icon = Icons.Back, Clicked = Back },
                new Title { Name = "Title", Key = Key, Share = 1, Wraps = false },
                .. Tools,
            ],
        }.Raise(Transform, within);
    }
}
