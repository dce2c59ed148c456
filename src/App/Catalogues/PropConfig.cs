namespace Fletchwise.App.Catalogues;

/// <summary>Something that makes a game easier, of which one of a kind is in use at a time.</summary>
public sealed record PropConfig
{
    public const int ScaleAim = 1;
    public const int ScaleShoot = 2;

    public required int id { get; init; }

    /// <summary>
    /// <see cref="ScaleAim"/>: a scope that brings the target near. <see cref="ScaleShoot"/>: shots that fly faster.
    /// </summary>
    public required int type { get; init; }

    public required int iconID { get; init; }

    /// <summary>The number of a text, and what goes into it.</summary>
    public required IReadOnlyList<string> name { get; init; }

    /// <summary>The number of a text, and what goes into it.</summary>
    public required IReadOnlyList<string> detail { get; init; }

    public int difficulty { get; init; } = -1;

    /// <summary>The price.</summary>
    public required int diamond { get; init; }

    public required bool inShop { get; init; }

    /// <summary>How many times nearer or faster: 1 to 5.</summary>
    public required int scaleValue { get; init; }

    public static PropConfig PropScaleAim(int scale) => new()
    {
        id = 10 + scale,
        type = ScaleAim,
        iconID = 1000,
        name = ["101000", $"{scale}"],
        detail = ["111000", $"{scale}"],
        diamond = 20 * scale,
        inShop = scale > 1,
        scaleValue = scale,
    };

    public static PropConfig PropScaleShoot(int scale) => PropScaleAim(scale) with
    {
        id = 20 + scale,
        type = ScaleShoot,
        iconID = 1001,
        name = ["101001", $"{scale}"],
        detail = ["111001", $"{scale}"],
    };
}
