/*
 * Holds the scaler settings for phones and for tablets, and writes the fitting ones to a canvas
 * scaler on creation or whenever ApplyScaler is called.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Scales its canvas as it is meant for this screen.</summary>
public sealed class UICanvasScalerAdaptive : Component
{
    public CanvasScalerData defaultScaler, iPhoneScaler, iPadScaler;
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public CanvasScaler? canvasScaler;

    public void ApplyScaler()
    {
        if (canvasScaler is null) return;
        var data = GetScaler(DeviceTypeHelper.IsTablet);
        canvasScaler.ReferenceResolution = data.referenceResolution;
        // 0 goes by the width and 1 by the height.
        canvasScaler.Match = data.matchWidthOrHeight;
    }

    public CanvasScalerData GetScaler(bool isIpad) => isIpad ? iPadScaler : iPhoneScaler;

    /// <summary>
    /// Stores the scaler's present settings for one side only; the canvas takes them at the next
    /// ApplyScaler.
    /// </summary>
    public void SetScaler(bool isIpad, CanvasScaler scaler)
    {
        if (isIpad) iPadScaler = new CanvasScalerData(scaler);
        else iPhoneScaler = new CanvasScalerData(scaler);
    }

    protected override void OnCreated()
    {
        // A scaler that was assigned beforehand is kept; if none is found either, ApplyScaler does
        // nothing.
        canvasScaler ??= Get<CanvasScaler>();
        ApplyScaler();
    }
}
