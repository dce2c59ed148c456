using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>A component that has a say in how a canvas is laid out, drawn or hit.</summary>
public abstract class CanvasPart : Component
{
    /// <summary>Named like this, since most of what a part does goes by it.</summary>
    public RectTransform Rect => (RectTransform)Transform;

    /// <summary>The canvas that it is drawn on; null: it hangs on none.</summary>
    public Canvas? Canvas => GameObject.GetAbove<Canvas>();

    /// <summary>How large it would like its rectangle to be along an axis.</summary>
    public virtual Extent Wants(Axis axis) => Extent.None;

    internal override void AttachTo(GameObject gameObject)
    {
        if (gameObject.Transform is not RectTransform)
            throw new InvalidOperationException(
                $"{GetType().Name} needs a rectangle: make '{gameObject.Name}' with new GameObject(name, new RectTransform()).");
        base.AttachTo(gameObject);
    }

    /// <summary>A part that fails would do so again in every frame: it says so once and rests.</summary>
    internal void SwitchOff(Exception reason)
    {
        Enabled = false;
        Log.Error($"{GetType().Name} on '{Transform.Path}' was switched off", reason);
    }

    /// <summary>Takes its place in the walk through the canvas, for itself and all below.</summary>
    internal virtual void Join(ref Branch branch) { }
}
