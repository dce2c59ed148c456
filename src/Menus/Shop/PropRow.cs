using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Elements;
using Kd;

namespace Fletchwise.Menus.Shop;

/// <summary>Cards in a row without end, which are smaller towards its ends.</summary>
public sealed class PropRow : Element
{
    private const float CardUnits = 330, MostHeightUnits = 480, GapUnits = 12;
    private const float LostAtEdge = 0.2f;

    private readonly RectTransform content = RectTransform.Standing(Alignment.MiddleCenter, 0, 0);
    private readonly ScrollPanel panel = new()
    {
        initType = ScrollPanel.InitType.Dynamic, spacing = (int)GapUnits, openReceiveItemViewInfo = true,
    };

    private Vector2 laidOut;

    /// <param name="direction">less than 0: to the one on the left</param>
    public void Turn(int direction) => panel.MoveNextToCenter(direction);

    /// <summary>In place of what was there.</summary>
    public void Fill(IEnumerable<Element> cards)
    {
        panel.ClearItems();
        foreach (var card in cards)
        {
            var box = new RectTransform { SizeDelta = new Vector2(CardUnits, MostHeightUnits) };
            Hang(content, "Item", box);
            card.Raise(box, Surround with { Flow = null });
            panel.AddItem(box);
        }

        panel.UpdateItems();
        panel.SelectItemByStartIndex();
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Box { Color = default });
        Add("Content", content);
        // Arrow keys bring a card into sight without dragging it.
        var view = new ScrollView { Content = content, IsHorizontal = true, IsVertical = false };
        view.Moved += _ => panel.UpdateItems();
        GameObject.Add(view);
        GameObject.Add(panel);
        panel.onReceiveItemViewInfo += static (item, place, size) =>
        {
            item.LocalScale = new Vector3(1 - LostAtEdge * Math.Min(1, MathF.Abs(2 * place.X) / size.X));
            item.SizeDelta = new Vector2(CardUnits, MathF.Min(size.Y, MostHeightUnits));
        };
    }

    protected override void OnAfterFrame()
    {
        if (Rect.Size == laidOut) return;
        laidOut = Rect.Size;
        panel.UpdateItems();
    }
}
