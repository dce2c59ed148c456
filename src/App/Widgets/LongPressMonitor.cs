using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Widgets;

/// <summary>Tells when a control is held for long. Goes by game time.</summary>
public sealed class LongPressMonitor : Component, IPointerPress, IPointerRelease, IPointerExit
{
    private bool isDown;
    private double downTime;

    public Action? onLongPress;

    /// <summary>In seconds.</summary>
    public float interval = 1;

    /// <summary>The last press was a long one, so its end is no click.</summary>
    public bool isLongPress { get; private set; }

    public void OnPointerPress(PointerEvent pointer)
    {
        isDown = true;
        isLongPress = false;
        downTime = Clock.GameSeconds;
    }

    public void OnPointerRelease(PointerEvent pointer) => isDown = false;

    public void OnPointerExit(PointerEvent pointer) => isDown = false;

    protected override void OnFrame()
    {
        if (!isDown || Clock.GameSeconds - downTime <= interval) return;
        isDown = false;
        isLongPress = true;
        onLongPress?.Invoke();
    }
}
