namespace Fletchwise.Engine.Rendering;

/// <summary>The layers that objects lie on, and masks of them. Several masks of the games fix the numbers.</summary>
public static class Layers
{
    public const int Default = 0, NoRays = 2, Ui = 5, Target1 = 6, Target2 = 7, Target = 8, Test = 9, WayPoint = 10, Plane = 11, Enemy = 12,
        StageProperty = 13, Barrel = 14, ShotTarget = 15, Ball = 16, SharedScenery = 19, Bullets1 = 20, Bullets2 = 21;

    /// <summary>What a ray meets when nobody says otherwise.</summary>
    public const int RaysByDefault = ~(1 << NoRays);

    public const int All = ~0;

    private static readonly string?[] names = new string?[32];

    static Layers()
    {
        (names[Default], names[NoRays], names[Ui]) = ("Default", "NoRays", "UI");
        (names[Target1], names[Target2], names[Target]) = ("Target1", "Target2", "Target");
        (names[Test], names[WayPoint], names[Plane], names[Enemy]) = ("Test", "WayPoint", "Plane", "Enemy");
        (names[StageProperty], names[Barrel], names[ShotTarget], names[Ball]) = ("StageProperty", "Barrel", "ShotTarget", "Ball");
    }

    /// <summary>The number of a layer; -1: no layer has this name.</summary>
    public static int Find(string name) => Array.IndexOf(names, name);

    /// <summary>The name of a layer; empty: it has none.</summary>
    public static string NameOf(int layer) => names[layer] ?? "";

    /// <summary>The mask of the named layers; unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
            if (Find(layer) is var number and >= 0) mask |= 1 << number;
        return mask;
    }

    public static bool Contains(int mask, int layer) => (mask >> layer & 1) != 0;
}
