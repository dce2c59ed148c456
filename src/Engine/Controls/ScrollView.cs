using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>
/// Moves its content by dragging; it coasts on when let go, and swings back from beyond its ends.
/// Code may move the content at any time, which ends the coasting.
/// </summary>
public sealed class ScrollView : CanvasPart, IPointerPress, IBeginDrag, IDrag, IEndDrag
{
    // The share of its speed that is left after a second of coasting.
    private const float KeptSpeed = 0.135f;
    private const float SwingBackSeconds = 0.1f;
    private const float RestUnitsPerSecond = 8;
    private const float UnitsPerNotch = 90;

    // What keys are on has a mark round it.
    private const float MarkUnits = 14;

    [NotCopied] private Vector2 velocity;
    [NotCopied] private Vector2 lastPlace;
    [NotCopied] private bool isDragging;

    /// <summary>Where the content was moved to, by whom ever.</summary>
    public event Action<Vector2>? Moved;

    /// <summary>Keys went to one of its parts, which can be seen now.</summary>
    public event Action<RectTransform>? Revealed;

    public required RectTransform Content { get; set; }

    /// <summary>What the content is seen through; null: its own rectangle.</summary>
    public RectTransform? Window { get; set; }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>Whether the content can be moved without end.</summary>
    public bool IsEndless { get; set; }

    private RectTransform ViewRect => Window ?? Rect;

    private Rect View => ViewRect.Rect;

    /// <summary>Moves the content as a wheel does, no further than to its ends.</summary>
    public void Roll(float notches)
    {
        Stop();
        Content.AnchoredPosition += Allowed(new Vector2(notches, -notches)) * UnitsPerNotch;
        Content.AnchoredPosition += Beyond();
    }

    /// <summary>Moves the content no further than it takes to see all of one of its parts.</summary>
    public void Reveal(RectTransform part)
    {
        var (view, bounds) = (View.Inset(MarkUnits), part.BoundsIn(ViewRect));
        var way = Allowed(new Vector2(
            Into(bounds.Min.X, bounds.Min.X + bounds.Size.X, view.X, view.X + view.Width),
            Into(bounds.Min.Y, bounds.Min.Y + bounds.Size.Y, view.Y, view.Y + view.Height)));
        if (way != Vector2.Zero)
        {
            Stop();
            Content.AnchoredPosition += way;
            Content.AnchoredPosition += Beyond();
        }

        Revealed.Tell(part);

        static float Into(float from, float to, float viewFrom, float viewTo)
            => from < viewFrom ? viewFrom - from : to > viewTo ? MathF.Max(viewTo - to, viewFrom - from) : 0;
    }

    public void Stop()
    {
        velocity = Vector2.Zero;
        lastPlace = Content.AnchoredPosition;
    }

    void IPointerPress.OnPointerPress(PointerEvent pointer) => Stop();

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        isDragging = true;
        Stop();
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var viewer = Canvas?.Viewer;
        if (!isDragging || !ViewRect.TryToLocal(pointer.Position, viewer, out var now)
            || !ViewRect.TryToLocal(pointer.Position - pointer.Movement, viewer, out var before)) return;

        var (view, content) = (View, ContentInView());
        var way = Allowed(now - before);
        // There is nothing more to see.
        if (!IsEndless && content.Width <= view.Width) way.X = 0;
        if (!IsEndless && content.Height <= view.Height) way.Y = 0;
        var beyond = Beyond();
        // The further it is pulled beyond its end, the harder it goes.
        if (beyond.X * way.X < 0) way.X *= Slack(beyond.X, View.Width);
        if (beyond.Y * way.Y < 0) way.Y *= Slack(beyond.Y, View.Height);
        Content.AnchoredPosition += way;
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => isDragging = false;

    protected internal override void OnDisabled()
    {
        isDragging = false;
        velocity = Vector2.Zero;
    }

    protected internal override void OnStarted() => lastPlace = Content.AnchoredPosition;

    protected internal override void OnAfterFrame()
    {
        var seconds = Clock.UnscaledFrameSeconds;
        if (!Content.Exists() || seconds <= 0) return;

        var place = Content.AnchoredPosition;
        if (isDragging) velocity = Vector2.Lerp(velocity, (place - lastPlace) / seconds, MathF.Min(1, seconds * 10));
        else if (place != lastPlace) velocity = Vector2.Zero;
        else Coast(seconds);

        if (Content.AnchoredPosition == lastPlace) return;
        lastPlace = Content.AnchoredPosition;
        Moved.Tell(lastPlace);
    }

    private static float Slack(float beyond, float size) => 1 / (1 + MathF.Abs(beyond) / MathF.Max(size, 1) * 4);

    private void Coast(float seconds)
    {
        var beyond = Beyond();
        velocity *= MathF.Pow(KeptSpeed, seconds);
        if (beyond.X != 0) velocity.X = 0;
        if (beyond.Y != 0) velocity.Y = 0;
        if (velocity.Length() < RestUnitsPerSecond) velocity = Vector2.Zero;

        var back = beyond * (1 - MathF.Exp(-seconds / SwingBackSeconds));
        if (MathF.Abs(beyond.X) < 0.5f) back.X = beyond.X;
        if (MathF.Abs(beyond.Y) < 0.5f) back.Y = beyond.Y;
        if (velocity != Vector2.Zero || back != Vector2.Zero) Content.AnchoredPosition += velocity * seconds + back;
    }

    private Vector2 Allowed(Vector2 way) => new(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);

    /// <summary>The way back to where its ends are at the edges of the window.</summary>
    private Vector2 Beyond()
    {
        if (IsEndless) return Vector2.Zero;
        var (view, content) = (View, ContentInView());
        return Allowed(new Vector2(
            Back(content.X, content.X + content.Width, view.X, view.X + view.Width, restsAtEnd: false),
            Back(content.Y, content.Y + content.Height, view.Y, view.Y + view.Height, restsAtEnd: true)));

        // Content that is smaller than the window rests at the left or at the top.
        static float Back(float from, float to, float viewFrom, float viewTo, bool restsAtEnd)
        {
            if (to - from <= viewTo - viewFrom) return restsAtEnd ? viewTo - to : viewFrom - from;
            return from > viewFrom ? viewFrom - from : to < viewTo ? viewTo - to : 0;
        }
    }

    private Rect ContentInView()
    {
        var bounds = Content.BoundsIn(ViewRect);
        return new Rect(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y);
    }
}
