using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>Its children stand side by side, each as large as its content.</summary>
public sealed class Row : Group
{
    public float Spacing { get; init; } = 20;

    public Edges Padding { get; init; }

    public Alignment Align { get; init; } = Alignment.MiddleLeft;

    /// <summary>Whether its children share its width evenly: buttons of a dialog, entries of a bar.</summary>
    public bool IsEven { get; init; }

    /// <summary>Whether its children are all as high as the row.</summary>
    public bool Stretches { get; init; }

    protected override Surround Within => Surround with { Flow = Axis.Across };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new HorizontalLayout
        {
            Spacing = Spacing, Padding = Padding, ChildAlignment = Align,
            ControlChildWidth = true, ControlChildHeight = true, IsEven = IsEven, ChildForceExpandHeight = Stretches,
        });
        RaiseChildren();
    }
}
