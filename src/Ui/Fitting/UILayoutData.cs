/*
 * Carries the settings of a linear layout as plain fields, apart from any group, so that each kind
 * of screen can have its own set. ApplyTo writes them to a group but doesn't rebuild it;
 * UIHorizontalLayoutGroup does that right after.
 */
using Fletchwise.Engine.Canvases;

namespace AdaptUI;

/// <summary>The settings of a row or a column on one kind of screen.</summary>
public sealed class UILayoutData
{
    public int paddingLeft, paddingRight, paddingTop, paddingBottom;
    public float spacing;
    public Alignment childAlignment;
    public bool reverseArrangement;
    public bool controlChildWidth, controlChildHeight;
    public bool useChildScaleWidth, useChildScaleHeight;
    public bool childForceExpandWidth, childForceExpandHeight;

    /// <summary>
    /// Has to be written out: the copying constructor below takes away the implicit one, which
    /// field initializers such as new() rely on.
    /// </summary>
    public UILayoutData() { }

    /// <summary>
    /// This is a class, so plain assignment would share one set; a copy can be changed without
    /// touching its source. A new field has to be added here too.
    /// </summary>
    public UILayoutData(UILayoutData layout)
    {
        (paddingLeft, paddingRight) = (layout.paddingLeft, layout.paddingRight);
        (paddingTop, paddingBottom) = (layout.paddingTop, layout.paddingBottom);
        (spacing, childAlignment, reverseArrangement) = (layout.spacing, layout.childAlignment, layout.reverseArrangement);
        (controlChildWidth, controlChildHeight) = (layout.controlChildWidth, layout.controlChildHeight);
        (useChildScaleWidth, useChildScaleHeight) = (layout.useChildScaleWidth, layout.useChildScaleHeight);
        (childForceExpandWidth, childForceExpandHeight) = (layout.childForceExpandWidth, layout.childForceExpandHeight);
    }

    /// <summary>Whether the last child comes first is the group's own affair.</summary>
    internal void ApplyTo(LinearLayout group)
    {
        // The order differs from that of the fields: left 1, right 2, top 3 and bottom 4 are
        // passed as 1, 4, 2, 3.
        group.Padding = new Edges(paddingLeft, paddingBottom, paddingRight, paddingTop);
        group.Spacing = spacing;
        group.ChildAlignment = childAlignment;
        (group.ControlChildWidth, group.ControlChildHeight) = (controlChildWidth, controlChildHeight);
        (group.UseChildScaleWidth, group.UseChildScaleHeight) = (useChildScaleWidth, useChildScaleHeight);
        (group.ChildForceExpandWidth, group.ChildForceExpandHeight) = (childForceExpandWidth, childForceExpandHeight);
    }
}
