using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>How parts stand one after another: each as large as it wants to be.</summary>
internal static class Flows
{
    public static HorizontalLayout Across(float spacing, Edges padding = default, Alignment align = Alignment.MiddleCenter)
        => new()
        {
            Spacing = spacing, Padding = padding, ChildAlignment = align, ControlChildWidth = true, ControlChildHeight = true,
        };

    /// <param name="align">null: all as wide as there is room</param>
    public static VerticalLayout Upright(float spacing, Edges padding = default, Alignment? align = null) => new()
    {
        Spacing = spacing, Padding = padding, ChildAlignment = align ?? Alignment.UpperLeft,
        ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = align is null,
    };
}
