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

    private readonly Duck?[] objectInHands = new Duck?[3]; // null: nothing in this hand
    private int _handleDuckCount;
    private bool _needKaixin;

    public required DogFigure Figure { get; init; }

    public required LakePlace Lake { get; init; }

    public bool isShowing { get; private set; }

    /// <summary>One duck of the wave fell or left.</summary>
    public void OnEvent(SensitiveEventType eventType, Duck duck)
    {
        _handleDuckCount++;
        if (eventType == SensitiveEventType.DuckHit) Catch(duck);
        if (GameManager.Instance is not { } rules || _handleDuckCount != rules.theDuckCountWaitingForDogHandle) return;

        _handleDuckCount = rules.theDuckCountWaitingForDogHandle = 0;
        Figure.Play(_needKaixin ? DogFigure.Happy : DogFigure.Taunt);
        _needKaixin = false;
        Show();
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
        var slot = Math.Max(Array.IndexOf(objectInHands, null), 0);
        objectInHands[slot] = duck;
        duck.PlayDeadForDogHand(slot == 0 ? -1 : 1);
        var x = Math.Clamp(duck.Transform.Position.X, Lake.DogSideL.Position.X, Lake.DogSideR.Position.X);
        Transform.Position = new Vector3(x, 0, 0);
    }

    private void Show()
    {
        isShowing = true;
        var ground = Lake.BGFront.AnchoredPosition.Y + Lake.BGFront.Height;
        Raise(ground - LoweredUnits);
        Stage.Tweens.Storyboard()
            .Next(Move(ground - LoweredUnits, ground - LoweredUnits + RaisedUnits))
            .Wait(HoldSeconds)
            .Next(Move(ground - LoweredUnits + RaisedUnits, ground - LoweredUnits))
            .Next(Hide)
            .On(this);
    }

    private ValueTween<float> Move(float from, float to)
        => Stage.Tweens.Number(from, to, MoveSeconds, Raise).Eased(Ease.OutQuad).On(this);

    private void Raise(float height) => Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = height };

    private void Hide()
    {
        isShowing = false;
        foreach (var duck in objectInHands)
            if (duck.Exists())
                duck.GameObject.Destroy();
        Array.Clear(objectInHands);
        Rest();
    }

    private void Rest()
    {
        Rect.AnchoredPosition = DefaultAanchoredPosition;
        Figure.Play(DogFigure.Idle);
    }
}
