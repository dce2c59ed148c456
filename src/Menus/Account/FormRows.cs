using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account;

/// <summary>How fields stand side by side, so that a form fits on a low screen.</summary>
internal static class FormRows
{
    /// <summary>The height of a field, for what stands beside one.</summary>
    public const float FieldUnits = 68;

    public static Row Pair(Element left, Element right)
        => new() { Spacing = 28, IsEven = true, Align = Alignment.UpperLeft, Children = [left, right] };

    /// <summary>A field with the button that belongs to it.</summary>
    public static Row Beside(TextField field, Element button)
        => new() { Spacing = 14, Align = Alignment.UpperLeft, Children = [field, button] };
}
