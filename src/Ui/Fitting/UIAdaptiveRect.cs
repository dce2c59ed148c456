/*
 * Holds a layout for phones and one for tablets, and writes the fitting one to a rectangle on
 * creation. DeviceTypeHelper keeps its first answer, so applying again picks the same side, with
 * whatever values it has by then.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Gives its rectangle the place that is meant for this screen.</summary>
public sealed class UIAdaptiveRect : Component
{
    public RectTransformData defaultLayout, iPhoneLayout, iPadLayout;
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public RectTransform? rectTransform;

    public void ApplyLayout()
    {
        if (rectTransform is null) return;
        var layout = GetLayout(DeviceTypeHelper.IsTablet);
        rectTransform.AnchorMin = layout.anchorMin;
        rectTransform.AnchorMax = layout.anchorMax;
        // Measured from the anchors, so these numbers only fit together with the anchors of the
        // same layout.
        rectTransform.AnchoredPosition = layout.anchoredPosition;
        rectTransform.SizeDelta = layout.sizeDelta;
    }

    public RectTransformData GetLayout(bool isIpad) => isIpad ? iPadLayout : iPhoneLayout;

    /// <summary>
    /// Copies the rectangle's present values; they show at the next ApplyLayout.
    /// </summary>
    public void SetLayout(bool isIpad, RectTransform rect)
    {
        if (isIpad) iPadLayout = new RectTransformData(rect);
        else iPhoneLayout = new RectTransformData(rect);
    }

    protected override void OnCreated()
    {
        rectTransform ??= Get<RectTransform>();
        ApplyLayout();
    }
}
