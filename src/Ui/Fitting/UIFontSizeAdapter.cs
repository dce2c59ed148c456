/*
 * Holds a font size for phones and one for tablets, and writes the fitting one to a text on
 * creation or whenever ApplyFontSize is called.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Writes its text in the size that is meant for this screen.</summary>
public sealed class UIFontSizeAdapter : Component
{
    public FontSizeData defaultFontSize, iPhoneFontSize, iPadFontSize;
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public Text? text;

    public void ApplyFontSize()
    {
        if (text is null) return;
        var device = DeviceTypeHelper.DetectDeviceType();
        // Everything that isn't a tablet gets the phone's size.
        text.FontSize = GetFontSize(device == DeviceTypeHelper.DeviceType.iPad).fontSize;
        Log.Info($"📌 应用字体大小: {text.FontSize} (设备: {device})");
    }

    public FontSizeData GetFontSize(bool isIpad) => isIpad ? iPadFontSize : iPhoneFontSize;

    /// <summary>
    /// Changes the stored size alone; the text keeps its old one until the next ApplyFontSize.
    /// </summary>
    public void SetFontSize(bool isIpad, int size)
    {
        if (isIpad) iPadFontSize = new FontSizeData(size);
        else iPhoneFontSize = new FontSizeData(size);
    }

    protected override void OnCreated()
    {
        text ??= Get<Text>();
        ApplyFontSize();
    }
}
