namespace Fletchwise.Engine.Rendering;

/// <summary>Changes the light and the colours of the whole picture of a camera.</summary>
public sealed class ScreenEffect : CameraFilter
{
    private readonly Material material = new("MyShader/BrightnessSaturationContrast");

    /// <summary>1 leaves it as it is, as with the others.</summary>
    public float Brightness { get; set; } = 1;

    public float Saturation { get; set; } = 1;

    public float Contrast { get; set; } = 1;

    public override int Passes => (Brightness, Saturation, Contrast) == (1, 1, 1) ? 0 : 1;

    public override Material MaterialFor(int pass)
    {
        material.Set("_Brightness", Brightness);
        material.Set("_Saturation", Saturation);
        material.Set("_Contrast", Contrast);
        return material;
    }
}
