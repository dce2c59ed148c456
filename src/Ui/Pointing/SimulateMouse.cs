using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Kd;

/// <summary>A pointer that is moved by code instead of a mouse: whoever aims at a screen sees it there.</summary>
public sealed class SimulateMouse : Component
{
    private const float LeastPixels = 0.1f;

    private ScreenRayRaycasterUIWrapper Pointing => field ??= new(Stage) { Entered = Enter, Clicked = Click };

    public Action<Selectable>? OnPointerEnter { get; set; }

    /// <summary>Just before the control hears of the click.</summary>
    public Action<Selectable>? OnPointerClick { get; set; }

    /// <summary>Of the canvas that shows the pointer.</summary>
    public required CanvasScaler canvasScaler { get; init; }

    public required RectTransform mousePointer { get; init; }

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    private Vector2 CanvasSize
        => canvasScaler is { Mode: ScaleMode.Match, Match: 0 or 1 } ? Screen / canvasScaler.FactorFor(Screen) : Screen;

    private Vector2 PointerPixels => mousePointer.AnchoredPosition * Screen / CanvasSize;

    public float GetScaleScreenWidth() => CanvasSize.X;

    public float GetScaleScreenHeight() => CanvasSize.Y;

    public void MakeMouseToScreenCenter() => mousePointer.AnchoredPosition = CanvasSize / 2;

    /// <summary>By units of the canvas, up to its edges.</summary>
    public void MoveMousePointer(Vector2 deltaPos)
        => mousePointer.AnchoredPosition = Vector2.Clamp(mousePointer.AnchoredPosition + deltaPos, Vector2.Zero, CanvasSize);

    /// <param name="pos">in pixels from the lower left corner of the window</param>
    public void SetMousePointerPosition(Vector2 pos)
    {
        // While it rests, nobody has to draw the screen anew.
        if (Vector2.Distance(mousePointer.Position.XY(), pos) > LeastPixels) mousePointer.Position = new Vector3(pos, 0);
    }

    /// <summary>Of what is under it in the next frame.</summary>
    public void ClickMousePointer() => Pointing.Click();

    public void PressDown() => Pointing.PressDown();

    public void PressUp() => Pointing.PressUp();

    /// <summary>null: there is none under it</summary>
    public Selectable? GetCurrentSelectable() => Pointing.Current;

    protected override void OnCreated() => mousePointer.AnchorMin = mousePointer.AnchorMax = Vector2.Zero;

    protected override void OnEnabled() => MakeMouseToScreenCenter();

    protected override void OnFrame() => Pointing.Update(PointerPixels);

    protected override void OnDisabled() => Pointing.PressUp();

    private void Enter(Selectable control) => OnPointerEnter?.Invoke(control);

    private void Click(Selectable control) => OnPointerClick?.Invoke(control);
}
