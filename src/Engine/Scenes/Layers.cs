namespace Fletchwise.Engine.Scenes;

/// <summary>The numbers of the layers; a mask has the bit of each layer that counts.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int NoRays = 2;
    public const int Ui = 5;

    /// <summary>What a ray meets when nobody says otherwise: every layer but <see cref="NoRays"/>.</summary>
    public const int DefaultMask = ~(1 << NoRays);

    public const int All = ~0;

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }

    public static bool Has(int mask, int layer) => (mask & (1 << layer)) != 0;
}
