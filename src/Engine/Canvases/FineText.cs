namespace Fletchwise.Engine.Canvases;

/// <summary>Text in any font size.</summary>
public sealed class FineText : TextGraphic
{
    public float FontSize { get => Style.Size; set => Style = Style with { Size = value }; }
}
