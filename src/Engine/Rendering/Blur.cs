namespace Fletchwise.Engine.Rendering;

/// <summary>Lets the whole picture of a camera swim.</summary>
public sealed class Blur : CameraFilter
{
    private readonly Material material = new("Blur");

    /// <summary>0: sharp; each further one reaches twice as far.</summary>
    public int Iterations { get; set; } = 2;

    public override int Passes => Iterations;

    public override Material MaterialFor(int pass)
    {
        material.Set("_Spread", 1 << Math.Min(pass, 6));
        return material;
    }
}
