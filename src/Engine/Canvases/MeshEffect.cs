namespace Fletchwise.Engine.Canvases;

/// <summary>Changes the mesh of the graphics on its object each time after they were filled.</summary>
public abstract class MeshEffect : CanvasPart
{
    protected internal abstract void Modify(CanvasMesh mesh);

    /// <summary>Has the graphics filled anew, since this effect would now do something else.</summary>
    public void MarkDirty()
    {
        if (!IsAttached) return;
        foreach (var component in GameObject.ComponentList) (component as Graphic)?.MarkDirty();
    }

    protected internal override void OnEnabled() => MarkDirty();

    protected internal override void OnDisabled() => MarkDirty();
}
