using Fletchwise.Engine.Input;
using Fletchwise.Ui.Elements;

namespace Kd.Picker;

/// <summary>One of the things that are chosen side by side. A click chooses what stands there.</summary>
public abstract class PickerColumn : Element, IPointerClick
{
    private const int SlowPresses = 3, MostDoublings = 5;
    private const float PauseSeconds = 3.5f; // a bow has to be drawn and aimed anew

    private int presses;
    private double lastSeconds;

    /// <summary>Of the text above it.</summary>
    public required string Title { get; init; }

    /// <summary>How high the lines are, one of which is the chosen one.</summary>
    protected abstract (float Units, int Chosen) Lines { get; }

    /// <summary>Goes on by so many values, or back, as far as there are any.</summary>
    public abstract void Step(int steps);

    /// <summary>An arrow was pressed. Whoever presses on and on wants to go far, and does with longer and longer steps.</summary>
    /// <param name="direction">1 or -1</param>
    public void Press(int direction)
    {
        var goesOn = Clock.RealSeconds - lastSeconds < PauseSeconds && Math.Sign(presses) == direction;
        presses = goesOn ? presses + direction : direction;
        lastSeconds = Clock.RealSeconds;
        var doublings = Math.Clamp(Math.Abs(presses) - SlowPresses, 0, MostDoublings);
        Step(direction * (1 << doublings));
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Rect.TryToLocal(pointer.Position, Canvas?.Viewer, out var place))
            Step((int)((Rect.Rect.Max.Y - place.Y) / Lines.Units) - Lines.Chosen);
    }
}
