using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// The colours of open land and all that grows on it: with others, the same place lies in another time of the year.
/// </summary>
public sealed record Season
{
    public Foliage Oak { get; init; } = new("#39742B", "#9BC43E");
    public Foliage Birch { get; init; } = new("#6FA038", "#DDE268");
    public Foliage Bush { get; init; } = new("#376829", "#8DB744");

    /// <summary>Of a spruce, near its trunk and at the tips; both from its foot to its top.</summary>
    public Foliage InnerNeedles { get; init; } = new("#1D4733", "#2C6640");
    public Foliage OuterNeedles { get; init; } = new("#3B8048", "#7AB058");

    /// <summary>Where a blade leaves the ground, and its tip from the palest to the brightest.</summary>
    public Tint GrassFoot { get; init; } = "#5A962C";
    public Foliage GrassTips { get; init; } = new("#86B83C", "#C3D45A");

    public Foliage Ground { get; init; } = new("#5F9A2F", "#A8C548");

    /// <summary>Patches that had too little rain, or too much sun.</summary>
    public Tint DryGround { get; init; } = "#D3CC62";

    /// <summary>What far woods look like from above.</summary>
    public Tint FarGround { get; init; } = "#4F8040";

    /// <summary>A footpath, and the trodden grass beside it.</summary>
    public Foliage Path { get; init; } = new("#B98F58", "#E3C48C");
    public Tint Trodden { get; init; } = "#8E8A45";

    /// <summary>On stones.</summary>
    public Tint Moss { get; init; } = "#7E9A4A";

    public bool HasFlowers { get; init; } = true;

    public static Season Summer { get; } = new();

    /// <summary>Birches and hedges are in blossom.</summary>
    public static Season Spring { get; } = new()
    {
        Oak = new("#4F9A45", "#B9E06A"),
        Birch = new("#F08CB0", "#FFE3EC"),
        Bush = new("#A7C36A", "#FFFFFF"),
        GrassFoot = "#6FB540",
        GrassTips = new("#A4D052", "#C6E66E"),
        Ground = new("#6FB540", "#B8DC62"),
        DryGround = "#C4DE78",
        FarGround = "#6FA653",
        Trodden = "#9EA552",
    };

    /// <summary>Paler than one would think: dark birds are lost in orange woods.</summary>
    public static Season Autumn { get; } = new()
    {
        Oak = new("#B8792E", "#F4C65A"),
        Birch = new("#E0B040", "#FFF0A0"),
        Bush = new("#8A6A30", "#D9B45A"),
        InnerNeedles = new("#2E4A30", "#3C5C38"),
        OuterNeedles = new("#6F8A45", "#8CA25A"),
        GrassFoot = "#A2A04A",
        GrassTips = new("#D2C070", "#EBD98A"),
        Ground = new("#9AA24A", "#E2CF7C"),
        DryGround = "#EAD9A0",
        FarGround = "#B7A055",
        Trodden = "#A8944E",
        HasFlowers = false,
    };

    /// <summary>Under snow.</summary>
    public static Season Winter { get; } = new()
    {
        Oak = new("#8FA6B8", "#FFFFFF"),
        Birch = new("#8FA6B8", "#FFFFFF"),
        Bush = new("#8FA6B8", "#FFFFFF"),
        InnerNeedles = new("#2C5560", "#35636D"),
        OuterNeedles = new("#DCE8F2", "#F4F9FF"),
        GrassFoot = "#C8D8E6",
        GrassTips = new("#E6EFF7", "#FFFFFF"),
        Ground = new("#DCE8F2", "#FFFFFF"),
        DryGround = "#EEF4FA",
        FarGround = "#C3D3E2",
        Path = new("#A9BDCF", "#E6EFF7"),
        Trodden = "#B9CBDA",
        Moss = "#FFFFFF",
        HasFlowers = false,
    };
}
