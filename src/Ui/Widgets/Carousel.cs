using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Ui.Widgets;

/// <summary>Cards in a row without end. The one in the middle is large and named; the others show their picture, smaller with the distance.</summary>
public sealed class Carousel : Element
{
    // How far one drags from card to card.
    private const int StepUnits = 340;

    private const float OverlapUnits = 30, GapUnits = 24;
    private const float NextSize = 0.74f, FarSize = 0.55f;
    private const float NextDrop = 24, FarDrop = 52;
    private const float SmallestWidth = 360, LargestWidth = 600, WidthOfPicture = 1.58f;

    private readonly ScrollPanel panel = new() { initType = ScrollPanel.InitType.Dynamic, openReceiveItemViewInfo = true };
    private Vector2 laidOut;
    private CarouselCard[] cards = [];

    public CarouselCard[] Cards
    {
        get => cards;
        set
        {
            cards = value;
            if (!Stands) return;
            Fill();
            panel.UpdateItems();
            panel.SelectItemByStartIndex();
        }
    }

    /// <summary>Another card comes to the middle. null: nobody wants to know</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>-1: there are no cards</summary>
    public int ChosenIndex => panel.currentItemIndex;

    public void Choose(int index) => panel.MoveToCenter(index);

    /// <param name="direction">less than 0: to the one on the left</param>
    public void Step(int direction) => panel.MoveNextToCenter(direction);

    protected override void Compose(Surround surround)
    {
        // It takes drags that begin between two cards, and reaches beyond both edges: a card leaves the row only when it is out of sight.
        var content = new RectTransform { SizeDelta = Vector2.Zero };
        Add("Row", RectTransform.Filling(new Edges(-StepUnits, 0)),
            new Box { Color = Color.Clear }, new ScrollView { Content = content, IsHorizontal = true, IsVertical = false, IsEndless = true }, panel);
        new GameObject("Content", content) { Layer = Layers.Ui }.Transform.SetParent(panel.Transform, keepWorldPose: false);

        panel.onReceiveItemViewInfo += Pose;
        panel.onItemChange += (_, index) => Chosen?.Invoke(index);
        Fill();
    }

    protected override void OnAfterFrame()
    {
        if (Rect.Size == laidOut) return;
        laidOut = Rect.Size;
        panel.UpdateItems();
    }

    private void Fill()
    {
        panel.ClearItems();
        foreach (var card in cards)
        {
            var box = new RectTransform { Pivot = new Vector2(0.5f, 1) };
            var slot = new GameObject("Slot", new RectTransform { SizeDelta = new Vector2(StepUnits, 0) })
            {
                Layer = Layers.Ui, Children = [new GameObject("Box", box) { Layer = Layers.Ui }],
            };
            panel.AddItem((RectTransform)slot.Transform);
            card.Raise(box, Surround with { Flow = null });
        }
    }

    private void Pose(RectTransform slot, Vector3 fromMiddle, Vector2 panelSize)
    {
        var card = cards[panel.itemList.IndexOf(slot)];
        if (card.Transform.Parent is not RectTransform box) return;

        var height = Rect.Height;
        var width = Math.Clamp((height - CarouselCard.FooterUnits) * WidthOfPicture, SmallestWidth, LargestWidth);
        var steps = fromMiddle.X / StepUnits;
        var (place, size, drop) = At(MathF.Abs(steps), width);
        card.Nearness = 1 - MathF.Min(MathF.Abs(steps), 1);

        box.SizeDelta = new Vector2(width, height - CarouselCard.GrowthUnits * (1 - card.Nearness));
        box.AnchoredPosition = new Vector2(place * MathF.Sign(steps) - fromMiddle.X, height / 2 - drop);
        box.LocalScale = new Vector3(size);

        // The one in the middle lies over its neighbours.
        var last = slot.Parent?.Children.Count - 1 ?? 0;
        if (card.Nearness > 0.5f && slot.Index != last) slot.Index = last;
    }

    /// <summary>Where a card stands that is so many steps from the middle.</summary>
    private static (float Place, float Size, float Drop) At(float steps, float width)
    {
        var next = width * (1 + NextSize) / 2 - OverlapUnits;
        var far = next + width * (NextSize + FarSize) / 2 + GapUnits;
        return steps switch
        {
            < 1 => (next * steps, Vectors.Lerp(1, NextSize, steps), NextDrop * steps),
            < 2 => (Vectors.Lerp(next, far, steps - 1), Vectors.Lerp(NextSize, FarSize, steps - 1), Vectors.Lerp(NextDrop, FarDrop, steps - 1)),
            _ => (far + (width * FarSize + GapUnits) * (steps - 2), FarSize, FarDrop),
        };
    }
}
