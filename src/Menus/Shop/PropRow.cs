/*
 * Lays cards side by side in a ScrollPanel, which brings one of them to the middle, and passes on
 * its prop through Centred. Fill and Remove change the list of cards and the panel's items
 * together, because an index from the panel is used for the cards. Compose connects panel, scroll
 * view and events. OnAfterFrame centres again when the size of the row has changed.
 */
using System.Numerics;
using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Elements;
using Kd;

namespace Fletchwise.Menus.Shop;

/// <summary>Props in a row without end, which are smaller towards its ends.</summary>
internal sealed class PropRow : Element
{
    private const float CardUnits = 330, MostHeightUnits = 460, GapUnits = 12;
    private const float LostAtEdge = 0.2f;

    /// <summary>
    /// A card has the same index here as its box has in the panel. Current, Centred and Remove rely
    /// on that.
    /// </summary>
    private readonly List<PropCard> cards = [];
    private readonly RectTransform content = RectTransform.Standing(Alignment.MiddleCenter, 0, 0);
    private readonly ScrollPanel panel = new()
    {
        initType = ScrollPanel.InitType.Dynamic, spacing = (int)GapUnits, openReceiveItemViewInfo = true,
    };

    /// <summary>
    /// The size for which the row was last centred. It begins as zero, so the first real size
    /// counts as a change.
    /// </summary>
    private Vector2 laidOut;

    /// <summary>Told the prop that comes into the middle.</summary>
    public required Action<PropConfig> Centred { get; init; }

    public int Count => cards.Count;

    /// <summary>null: there is none</summary>
    public PropConfig? Current => panel.currentItemIndex >= 0 && Count > 0 ? cards[panel.currentItemIndex].Config : null;

    /// <param name="direction">less than 0: to the one on the left</param>
    public void Turn(int direction) => panel.MoveNextToCenter(direction);

    /// <summary>In place of what was there.</summary>
    public void Fill(IEnumerable<PropCard> props)
    {
        // Both lists are emptied before either is filled, or their indices would no longer agree.
        panel.ClearItems();
        cards.Clear();
        foreach (var card in props)
        {
            var box = new RectTransform { SizeDelta = new Vector2(CardUnits, MostHeightUnits) };
            Hang(content, "Item", box);
            card.Raise(box, Surround with { Flow = null });
            cards.Add(card);
            panel.AddItem(box);
        }

        // A newly filled row begins at its first card, so whoever wants to keep the place calls
        // Refresh instead.
        Centre(0);
    }

    /// <summary>The nearest one takes its place.</summary>
    public void Remove(PropCard card)
    {
        // Looked up before the card leaves the list, since the panel's item is found by the same
        // index. The card must be in this row: -1 would make RemoveAt throw.
        var index = cards.IndexOf(card);
        cards.RemoveAt(index);
        panel.RemoveItem(panel.itemList[index]);
        panel.UpdateItems();
        panel.MoveNearestItemToCenter();
    }

    public void Refresh()
    {
        foreach (var card in cards) card.Refresh();
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Box { Color = default });
        Add("Content", content);
        var view = new ScrollView { Content = content, IsHorizontal = true, IsVertical = false };
        view.Revealed += part =>
        {
            // The revealed part may lie deep in a card, so the card is sought above it. A part
            // outside the cards moves nothing.
            if (part.GameObject.GetAbove<PropCard>() is { } card) panel.MoveToCenter(cards.IndexOf(card));
        };
        GameObject.Add(view);
        GameObject.Add(panel);
        panel.onItemChange += (_, index) => Centred(cards[index].Config);
        panel.onReceiveItemViewInfo += static (item, place, size) =>
        {
            // Full size in the middle, 0.8 at the edge. In a view 800 wide, a card 200 off the
            // middle gets 1 - 0.2 * 400 / 800 = 0.9. Min stops the shrinking beyond the edge.
            item.LocalScale = new Vector3(1 - LostAtEdge * Math.Min(1, MathF.Abs(2 * place.X) / size.X));
            // A card is as high as the view, but at most 460 units.
            item.SizeDelta = new Vector2(CardUnits, MathF.Min(size.Y, MostHeightUnits));
        };
    }

    protected override void OnAfterFrame()
    {
        if (Rect.Size == laidOut) return;
        // Kept so that the next call with the same size returns at once and doesn't pull the row
        // back while the player scrolls.
        laidOut = Rect.Size;
        // In a window of another width the middle is elsewhere.
        Centre(Math.Max(0, panel.currentItemIndex));
    }

    private void Centre(int card)
    {
        // Must be set before the last call here, which selects the card by it.
        panel.startIndex = card;
        panel.UpdateItems();
        panel.SelectItemByStartIndex();
    }
}
