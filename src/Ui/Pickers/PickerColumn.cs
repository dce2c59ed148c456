using Fletchwise.Ui.Elements;

namespace Kd.Picker;

/// <summary>One of the things that are chosen side by side.</summary>
public abstract class PickerColumn : Element
{
    /// <summary>Of the text above it.</summary>
    public required string Title { get; init; }

    /// <summary>Chooses the next value, or with -1 the one before, if there is one.</summary>
    public abstract void Step(int direction);
}
