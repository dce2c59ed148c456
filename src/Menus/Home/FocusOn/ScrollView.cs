using Fletchwise.App.Sound;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Home.FocusOn;

/// <summary>A row of cards without end, of which one is in the middle and one is selected: mostly the same.</summary>
public sealed class ScrollView : Section
{
    // What is seen at once, so that a step brings the next ones.
    private const int PageOfCards = 4;

    private readonly Carousel scroller = new();
    private readonly Context context;
    private Action<int, bool>? onSelectionChanged; // null: nobody listens
    private int heard = -1; // the card in the middle; -1: these are new

    public ScrollView()
    {
        context = new Context { OnCellClicked = Click };
        scroller.Chosen = Settle;
    }

    /// <summary>The selected card, as a control; null: there are no cards</summary>
    public Selectable? Selected
        => context.SelectedIndex < 0 ? null : scroller.Cards[context.SelectedIndex].GameObject.Need<Selectable>();

    /// <summary>Whether the card in the middle may show its name.</summary>
    public bool ShowsName { set => scroller.ShowsName = value; }

    /// <param name="callback">told the card, and whether the choice goes on to its game</param>
    public void OnSelectionChanged(Action<int, bool> callback) => onSelectionChanged = callback;

    /// <param name="first">the card in the middle</param>
    public void UpdateData(IReadOnlyList<ItemData> items, int first = 0)
    {
        context.SelectedIndex = heard = -1;
        Cell[] cells = [.. items.Select((item, index) => new Cell(index, context, item))];
        scroller.First = first;
        scroller.Cards = [.. cells.Select(cell => cell.Card)];
        foreach (var cell in cells) cell.FollowAim();
    }

    /// <summary>Only what stands below the names: the cards stay where the player has turned them.</summary>
    public void UpdateDetails(IReadOnlyList<ItemData> items)
    {
        for (var i = 0; i < items.Count; i++)
            (scroller.Cards[i].DetailKey, scroller.Cards[i].DetailArguments) = (items[i].Detail, items[i].DetailArguments);
    }

    public void SelectCell(int index, bool bScrollTo)
    {
        if (index < 0 || index >= scroller.Cards.Length || index == context.SelectedIndex) return;
        if (bScrollTo) scroller.Choose(index);
        UpdateSelection(index);
    }

    public void SelectNextCell() => Turn(PageOfCards);

    public void SelectPrevCell() => Turn(-PageOfCards);

    /// <param name="direction">less than 0: to the one on the left</param>
    public void Step(int direction) => scroller.Step(direction);

    protected override Element Build() => scroller;

    private void Turn(int cards)
    {
        var count = scroller.Cards.Length;
        if (count > 0) SelectCell((context.ScrollSelectedIndex + cards + count) % count, true);
    }

    private void Click(int index, bool isGoingOn)
    {
        context.SelectedIndex = scroller.Lifted = index;
        onSelectionChanged?.Invoke(index, isGoingOn);
    }

    private void Settle(int index)
    {
        context.ScrollSelectedIndex = index;
        if (heard >= 0) AudioMgr.ins.PlayTick();
        heard = index;
        Log.Info($"Context.ScrollSelectedIndex:{index}");
        UpdateSelection(index);
    }

    private void UpdateSelection(int index)
    {
        if (index != context.SelectedIndex) Click(index, false);
    }
}
