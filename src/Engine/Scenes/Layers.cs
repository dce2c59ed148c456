namespace Fletchwise.Engine.Scenes;

/// <summary>The numbers of the layers; a mask has the bit of each layer that counts.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int NoRays = 2;
    public const int Ui = 5;
    public const int Target1 = 6;
    public const int Target2 = 7;
    public const int Target = 8;
    public const int Test = 9;
    public const int WayPoint = 10;
    public const int Plane = 11;
    public const int Enemy = 12;
    public const int StageProperty = 13;
    public const int Barrel = 14;
    public const int ShotTarget = 15;
    public const int Ball = 16;
    public const int SharedScenery = 19;
    public const int Bullets1 = 20;
    public const int Bullets2 = 21;

    /// <summary>What a ray meets when nobody says otherwise: every layer but <see cref="NoRays"/>.</summary>
    public const int DefaultMask = ~(1 << NoRays);

    public const int All = ~0;

    private static readonly Dictionary<string, int> Numbers = new()
    {
        ["Default"] = Default, ["UI"] = Ui, ["Target1"] = Target1, ["Target2"] = Target2, ["Target"] = Target, ["Test"] = Test,
        ["WayPoint"] = WayPoint, ["Plane"] = Plane, ["Enemy"] = Enemy, ["StageProperty"] = StageProperty, ["Barrel"] = Barrel,
        ["ShotTarget"] = ShotTarget, ["Ball"] = Ball,
    };

    /// <summary>-1 where no layer has this name.</summary>
    public static int Number(string name) => Numbers.GetValueOrDefault(name, -1);

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }

    public static bool Has(int mask, int layer) => (mask & (1 << layer)) != 0;
}
