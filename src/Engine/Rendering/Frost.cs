namespace Fletchwise.Engine.Rendering;

/// <summary>Ice that grows from the edges of the picture.</summary>
public sealed class Frost : CameraFilter
{
    private readonly Material material = new("Frost");

    /// <summary>From 0, none, to 0.5, nearly all.</summary>
    public float Amount { get; set; }

    public override int Passes => Amount > 0 ? 1 : 0;

    public override Material MaterialFor(int pass)
    {
        material.Set("_Amount", Amount);
        return material;
    }
}
