using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Home.FocusOn;

/// <summary>One card. A click goes on to its game; whoever only aims at it, reads its name.</summary>
public sealed class Cell(int index, Context context, ItemData item)
{
    public CarouselCard Card { get; } = new()
    {
        Picture = item.Sprite, Key = item.TextId, DetailKey = item.Detail, DetailArguments = item.DetailArguments,
        IsLocked = item.IsLocked,
        Clicked = () => context.OnCellClicked(index, true),
    };

    public void onCellClickedEvent() => context.OnCellClicked(index, false);

    /// <summary>Once the card stands.</summary>
    public void FollowAim() => Card.GameObject.Need<Selectable>().StateChanged += state =>
    {
        if (state == ControlState.Highlighted) onCellClickedEvent();
        if (state != ControlState.Normal || context.SelectedIndex != index) return;
        // The buttons below belong to the card in the middle: nobody may think that they start another game.
        context.OnCellClicked(context.ScrollSelectedIndex, false);
    };
}
