namespace Fletchwise.Ui.Widgets.Frames;

/// <summary>Which corners are round.</summary>
public readonly record struct RectBorderRadiusSwitch(bool LeftTop, bool RightTop, bool RightBottom, bool LeftBottom)
{
    /// <summary>A bit for each, as the shader reads them.</summary>
    public int Bits => (LeftTop ? 1 : 0) | (RightTop ? 2 : 0) | (RightBottom ? 4 : 0) | (LeftBottom ? 8 : 0);
}
