namespace Fletchwise.Engine.Canvases;

/// <summary>Something that gives places and sizes: its own or those of its children.</summary>
public abstract class LayoutPart : CanvasPart
{
    /// <summary>Works out what it wants along an axis. All below it have done so already.</summary>
    internal abstract void Measure(Axis axis);

    /// <summary>Gives places along an axis. All above it have done so already.</summary>
    /// <param name="isForced">also when nothing that it goes by has changed since the last time</param>
    internal virtual void Arrange(Axis axis, bool isForced) { }

    internal override void Join(ref Branch branch) => branch.Walk.Layouts.Add(this);

    /// <summary>Lays out this object and all below it before the next line of code.</summary>
    public void Rebuild() => Stage.Canvases.Rebuild(Transform);
}
