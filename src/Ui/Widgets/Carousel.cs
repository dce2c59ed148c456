using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Ui.Widgets;

/// <summary>Cards in a row without end. The one in the middle is large; the others are smaller with the distance.</summary>
public sealed class Carousel : Element, IBeginDrag, IDrag, IEndDrag
{
    // How far one drags from card to card.
    private const float StepUnits = 340;

    private const float GlideSeconds = 0.35f, TurnSeconds = 0.5f;
    private const float ThrowSeconds = 0.15f;
    private const float NearSteps = 0.3f;
    private const float OverlapUnits = 30, GapUnits = 24, ShadowUnits = 40;
    private const float NextSize = 0.74f, FarSize = 0.55f;
    private const float NextDrop = 24, FarDrop = 52;

    // Leaves room for the longest name of a game, the Japanese one of archery.
    private const float SmallestWidth = 370;
    private const float LargestWidth = 600, WidthOfPicture = 1.58f;

    private CarouselCard[] cards = [];
    private RectTransform[] boxes = [];
    private Tween? glide; // null: nothing moved it yet
    private Vector2 laidOut;
    private float place; // of the middle, in cards; between two of them while it moves
    private float dragSpeed; // in cards a second
    private int named = -1;
    private int chosen = -1;
    private int lifted = -1;

    public CarouselCard[] Cards
    {
        get => cards;
        set
        {
            cards = value;
            if (Stands) Fill();
        }
    }

    /// <summary>Which card is in the middle when new ones come.</summary>
    public int First { get; set; }

    /// <summary>The card that the player points at: beside the middle it rises a little. -1: none</summary>
    public int Lifted
    {
        get => lifted;
        set
        {
            if (lifted >= 0 && lifted < cards.Length) cards[lifted].IsLifted = false;
            lifted = value;
            if (value >= 0 && value < cards.Length) cards[value].IsLifted = value != chosen;
        }
    }

    /// <summary>Another card comes to the middle. null: nobody wants to know</summary>
    public Action<int>? Chosen { get; set; }

    /// <summary>Whether the card in the middle may show its name.</summary>
    public bool ShowsName
    {
        get;
        set
        {
            field = value;
            NameMiddle();
        }
    } = true;

    /// <summary>The one card that shows its name: the chosen one, as soon as it has nearly come to the middle. -1: none</summary>
    public int Named
    {
        get => named;
        private set
        {
            if (value == named) return;
            if (named >= 0 && named < cards.Length) cards[named].IsNamed = false;
            named = value;
            if (value < 0) return;
            cards[value].IsNamed = true;
            // Or its neighbour would cover the first letters.
            boxes[value].Index = boxes.Length - 1;
        }
    }

    /// <summary>Glides to a card, the short way round.</summary>
    public void Choose(int index)
    {
        if (cards.Length == 0) return;
        glide?.Kill();
        var steps = StepsTo(index);
        // A long way begins slowly: until then the name has gone.
        var isFar = MathF.Abs(steps) > 2;
        glide = Stage.Tweens.Number(place, place + steps, isFar ? TurnSeconds : GlideSeconds, MoveTo)
            .Eased(isFar ? Ease.InOutSine : Ease.OutCubic).Unscaled().On(this);
        MakeChosen(index);
    }

    /// <param name="direction">less than 0: to the one on the left</param>
    public void Step(int direction) => Choose(Around(chosen + Math.Sign(direction)));

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        glide?.Kill();
        dragSpeed = 0;
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var way = -pointer.WayIn(Rect, Canvas).X / StepUnits;
        dragSpeed = way / MathF.Max(Clock.UnscaledFrameSeconds, 0.001f);
        MoveTo(place + way);
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        // A hand that rests before it lets go does not throw.
        if (pointer.Movement == Vector2.Zero) dragSpeed = 0;
        Choose(Around((int)MathF.Round(place + dragSpeed * ThrowSeconds)));
    }

    protected override void Compose(Surround surround)
    {
        // It takes drags that begin between two cards.
        GameObject.Add(new Box { Color = Color.Clear });
        Fill();
    }

    protected override void OnAfterFrame()
    {
        // The first picture would come before the first layout.
        if (laidOut == default) Stage.Canvases.Rebuild();
        if (Rect.Size == laidOut) return;
        laidOut = Rect.Size;
        Arrange();
    }

    private void Fill()
    {
        glide?.Kill();
        foreach (var box in boxes) box.GameObject.Destroy();
        boxes = new RectTransform[cards.Length];
        // So that its name stands there from the first picture on.
        if (cards.Length > 0) cards[First].IsNamed = ShowsName;
        for (var i = 0; i < cards.Length; i++)
        {
            boxes[i] = new RectTransform { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Pivot = new(0.5f, 1) };
            Add($"Card{i}", boxes[i]);
            cards[i].Raise(boxes[i], Surround with { Flow = null });
        }

        (place, named, chosen, lifted) = (First, -1, -1, -1);
        if (cards.Length > 0) MakeChosen(First);
        NameMiddle();
        Arrange();
    }

    private void MakeChosen(int index)
    {
        if (index == chosen) return;
        if (chosen >= 0) cards[chosen].IsBeside = true;
        // The player may have pointed at it until now.
        cards[index].IsBeside = cards[index].IsLifted = false;
        chosen = index;
        Chosen?.Invoke(index);
    }

    private void MoveTo(float next)
    {
        place = next;
        NameMiddle();
        Arrange();
    }

    private void NameMiddle()
        => Named = ShowsName && chosen >= 0 && MathF.Abs(StepsTo(chosen)) < NearSteps ? chosen : -1;

    private void Arrange()
    {
        var height = Rect.Height;
        if (height <= 0) return;
        var width = Math.Clamp((height - CarouselCard.FooterUnits) * WidthOfPicture, SmallestWidth, LargestWidth);
        for (var i = 0; i < boxes.Length; i++)
        {
            var box = boxes[i];
            var steps = StepsTo(i);
            var (aside, size, drop) = At(MathF.Abs(steps), width);
            var isSeen = aside - width * size / 2 - ShadowUnits < Rect.Width / 2;
            box.GameObject.IsSwitchedOn = isSeen;
            if (!isSeen) continue;

            box.SizeDelta = new Vector2(width, height);
            box.AnchoredPosition = new Vector2(aside * MathF.Sign(steps), -drop);
            box.LocalScale = new Vector3(size);
            // The one in the middle lies over its neighbours.
            if (MathF.Abs(steps) <= 0.5f && box.Index != boxes.Length - 1) box.Index = boxes.Length - 1;
        }
    }

    /// <summary>From the middle to a card, the short way round.</summary>
    private float StepsTo(int index)
    {
        var steps = (index - place) % cards.Length;
        if (steps > cards.Length / 2f) return steps - cards.Length;
        return steps < -cards.Length / 2f ? steps + cards.Length : steps;
    }

    private int Around(int index) => (index % cards.Length + cards.Length) % cards.Length;

    /// <summary>Where a card stands that is so many steps from the middle.</summary>
    private static (float Aside, float Size, float Drop) At(float steps, float width)
    {
        var next = width * (1 + NextSize) / 2 - OverlapUnits;
        var far = next + width * (NextSize + FarSize) / 2 + GapUnits;
        if (steps < 1) return (next * steps, Vectors.Lerp(1, NextSize, steps), NextDrop * steps);

        var on = MathF.Min(steps - 1, 1);
        var beyond = (width * FarSize + GapUnits) * MathF.Max(steps - 2, 0);
        return (Vectors.Lerp(next, far, on) + beyond, Vectors.Lerp(NextSize, FarSize, on), Vectors.Lerp(NextDrop, FarDrop, on));
    }
}
