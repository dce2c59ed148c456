using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Ui.Widgets.Jigsaw;

/// <summary>
/// A handle that is dragged along its parent from left to right, and springs back when it is let go. Nobody drags with a bow or
/// a key: a click lets it run by itself, and the next one stops it.
/// </summary>
public sealed class ValidateJigsawDragBar : CanvasPart, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    private const float BackUnitsPerSecond = 2000;
    private const float SecondsForTheWay = 8;

    private bool isDragged, isRunning;

    /// <summary>With each move: how far along its way it is, from 0 to 1.</summary>
    public event Action<float>? onDrag;

    /// <summary>As <see cref="onDrag"/>, when it is let go.</summary>
    public event Action<float>? onEndDrag;

    public float Value => Way > 0 ? Rect.AnchoredPosition.X / Way : 0;

    private RectTransform Track => Rect.Parent as RectTransform
        ?? throw new InvalidOperationException($"'{Transform.Path}' needs a parent: the track that it runs in.");

    private float Way => MathF.Max(Track.Width - Rect.Width, 0);

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => (isDragged, isRunning) = (true, false);

    void IDrag.OnDrag(PointerEvent pointer) => MoveTo(Rect.AnchoredPosition.X + pointer.WayIn(Track, Canvas).X);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        isDragged = false;
        onEndDrag?.Invoke(Value);
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        isRunning = !isRunning;
        if (!isRunning) onEndDrag?.Invoke(Value);
    }

    protected override void OnFrame()
    {
        if (isRunning)
        {
            MoveTo(Rect.AnchoredPosition.X + Way / SecondsForTheWay * Clock.FrameSeconds);
            isRunning = Value < 1;
        }
        else if (!isDragged && Rect.AnchoredPosition.X > 0)
            MoveTo(Rect.AnchoredPosition.X - BackUnitsPerSecond * Clock.FrameSeconds);
    }

    private void MoveTo(float x)
    {
        Rect.AnchoredPosition = new Vector2(Math.Clamp(x, 0, Way), 0);
        onDrag?.Invoke(Value);
    }
}
