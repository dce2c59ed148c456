/*
 * Holds a turn and a scale for phones and for tablets, and writes the fitting pair to a transform
 * on creation or whenever ApplyTransform is called.
 */
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Turns and scales its object as it is meant for this screen.</summary>
public sealed class UIAdaptiveTransform : Component
{
    public TransformData defaultTransform, iPhoneTransform, iPadTransform;
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public Transform? cachedTransform;

    public void ApplyTransform()
    {
        if (cachedTransform is null) return;
        var data = GetTransformData(DeviceTypeHelper.IsTablet);
        // The turn is in the world but the scale is relative to the parent, just as TransformData
        // reads them.
        cachedTransform.Euler = data.rotation;
        cachedTransform.LocalScale = data.scale;
    }

    public TransformData GetTransformData(bool isIpad) => isIpad ? iPadTransform : iPhoneTransform;

    /// <summary>
    /// Takes a snapshot: moving the given transform afterwards doesn't change what is stored.
    /// </summary>
    public void SetTransformData(bool isIpad, Transform transform)
    {
        if (isIpad) iPadTransform = new TransformData(transform);
        else iPhoneTransform = new TransformData(transform);
    }

    protected override void OnCreated()
    {
        cachedTransform ??= Transform;
        ApplyTransform();
    }
}
