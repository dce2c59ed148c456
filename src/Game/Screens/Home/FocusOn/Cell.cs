using Fletchwise.Game.Device.Pointing;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Game.Screens.Home.FocusOn;

/// <summary>One card. A click goes on to its game; the aim only names it.</summary>
public sealed class Cell(int index, Context context, ItemData item)
{
    public CarouselCard Card { get; } = new()
    {
        Picture = item.Sprite, Key = item.TextId, DetailKey = item.Detail, DetailArguments = item.DetailArguments,
        Clicked = () => context.OnCellClicked(index, true),
    };

    public void onCellClickedEvent() => context.OnCellClicked(index, false);

    /// <summary>Once it stands.</summary>
    public void HearAim() => Card.GameObject.Add(new MouseButton { OnStartEvent = onCellClickedEvent });
}
