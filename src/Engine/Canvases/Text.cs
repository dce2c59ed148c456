namespace Fletchwise.Engine.Canvases;

/// <summary>Text in whole font sizes.</summary>
public sealed class Text : TextGraphic
{
    public int FontSize { get => (int)Style.Size; set => Style = Style with { Size = value }; }
}
