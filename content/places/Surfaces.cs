using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>Materials for whatever is made of vertices with colours of their own.</summary>
public static class Surfaces
{
    /// <summary>A lit surface; the grain is how often a noise lies on a metre of it and how strongly it shows.</summary>
    public static Material Solid(float grainPerMeter = 1, float grainStrength = 0) =>
        Solid(new Vector2(grainPerMeter), grainStrength);

    /// <summary>A finer grain one way than the other looks like fur or brushed wood.</summary>
    public static Material Solid(Vector2 grainPerMeter, float grainStrength)
    {
        var material = new Material("Solid");
        material.Set("_Grain", new Vector4(grainPerMeter, grainStrength, 0));
        return material;
    }

    /// <summary>The same for animals, which get a little more light than their world.</summary>
    public static Material Living(Vector2 grainPerMeter, float grainStrength)
    {
        var material = Solid(grainPerMeter, grainStrength);
        material.Set("_Hero", 1);
        return material;
    }

    /// <summary>People who jump when "_Joy" rises from 0 to 1.</summary>
    public static Material Crowd() => new("Crowd");

    /// <summary>Land, and the sea around it, whose waves run towards who looks along +z.</summary>
    public static Material Sea(float level)
    {
        var material = new Material("Sea");
        material.Set("_Level", level);
        return material;
    }

    /// <summary>For copies that sway in the wind.</summary>
    public static Material Plant() => new("Plant");
}
