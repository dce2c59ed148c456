/*
 * Collects the ducks of a wave and, once the last one is accounted for, rises with the catch or a
 * laugh. GameManager raises theDuckCountWaitingForDogHandle for each duck it creates and reports
 * each exit to OnEvent; when the two counts agree, both go back to zero and Show runs. From Show
 * to Hide isShowing is true, and GameManager neither creates ducks nor ends the level meanwhile.
 * Judge uses the same movement for the verdict.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace DuckHunter;

/// <summary>Waits in the grass for the ducks of a wave. Then it comes up with what was caught, or laughs.</summary>
public sealed class Dog : CanvasPart
{
    public static readonly Vector2 DefaultAanchoredPosition = new(0, -100);

    private const float LoweredUnits = 170, RaisedUnits = 145, MoveSeconds = 0.5f, HoldSeconds = 0.5f;
    private const float VerdictSize = 1.5f, VerdictSeconds = 2;

    private readonly Duck?[] objectInHands = new Duck?[3]; // null: nothing in this hand
    private int _handleDuckCount;
    private bool _needKaixin;

    /// <summary>null: no ducks are hunted</summary>
    public static Dog? Instance => GameManager.Instance?.Dog;

    public required DogFigure Figure { get; init; }

    public required LakePlace Lake { get; init; }

    public bool isShowing { get; private set; }

    /// <summary>One duck of the wave fell or left.</summary>
    public void OnEvent(SensitiveEventType eventType, Duck duck)
    {
        _handleDuckCount++;
        // Catching comes before the count is compared, so that the last duck of the wave still
        // decides between joy and laughter. One caught duck is enough for joy.
        if (eventType == SensitiveEventType.DuckHit) Catch(duck);
        // With three ducks sent up and two of them gone, 2 is not 3 and the dog keeps waiting.
        if (GameManager.Instance is not { } rules || _handleDuckCount != rules.theDuckCountWaitingForDogHandle) return;

        _handleDuckCount = rules.theDuckCountWaitingForDogHandle = 0;
        Figure.PlayAnimation(_needKaixin ? DogFigure.Happy : DogFigure.Taunt);
        _needKaixin = false;
        Show(size: 1, HoldSeconds);
    }

    /// <summary>The level is over, and it has a word to say.</summary>
    public void Judge(bool hasPassed)
    {
        Figure.PlayAnimation(hasPassed ? DogFigure.Happy : DogFigure.Taunt);
        Show(VerdictSize, VerdictSeconds);
    }

    protected override void OnStarted() => Rest();

    protected override void OnAfterFrame()
    {
        // A third one stays where it fell.
        Carry(objectInHands[0], Figure.LeftHand);
        Carry(objectInHands[1], Figure.RightHand);
    }

    private static void Carry(Duck? duck, Transform hand)
    {
        if (duck.Exists()) duck.Transform.Position = hand.Position;
    }

    private void Catch(Duck duck)
    {
        _needKaixin = true;
        // IndexOf gives the first empty slot, or -1 when all are taken, which Max turns into slot
        // 0.
        var slot = Math.Max(Array.IndexOf(objectInHands, null), 0);
        objectInHands[slot] = duck;
        duck.PlayDeadForDogHand(slot == 0 ? -1 : 1);
        // The dog will rise under the duck caught last, but no further out than the two side
        // markers. Only X matters here, as Raise sets the height.
        var x = Math.Clamp(duck.Transform.Position.X, Lake.DogSideL.Position.X, Lake.DogSideR.Position.X);
        Transform.Position = new Vector3(x, 0, 0);
    }

    private void Show(float size, float holdSeconds)
    {
        isShowing = true;
        // At size 1 the dog hides 170 units below the front's upper edge and rises to 25 below it;
        // at size 1.5 these are 255 and 37.5.
        var hidden = Lake.BGFront.AnchoredPosition.Y + Lake.BGFront.Height - size * LoweredUnits;
        var seen = hidden + size * RaisedUnits;
        Transform.LocalScale = new Vector3(size);
        Raise(hidden);
        Stage.Tweens.Storyboard()
            .Next(Move(hidden, seen))
            .Wait(holdSeconds)
            .Next(Move(seen, hidden))
            .Next(Hide)
            .On(this);
    }

    private ValueTween<float> Move(float from, float to)
        => Stage.Tweens.Number(from, to, MoveSeconds, Raise).Eased(Ease.OutQuad).On(this);

    private void Raise(float height) => Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = height };

    private void Hide()
    {
        isShowing = false;
        // A fallen duck doesn't destroy itself, so this also clears away the third one, which no
        // hand carries.
        foreach (var duck in objectInHands)
            if (duck.Exists())
                duck.GameObject.Destroy();
        Array.Clear(objectInHands);
        Rest();
    }

    private void Rest()
    {
        // This resets X too: a laugh or a verdict changes only the height, and so rises from this
        // X.
        Rect.AnchoredPosition = DefaultAanchoredPosition;
        Figure.PlayAnimation(DogFigure.Idle);
    }
}
