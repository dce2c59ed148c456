/*
 * Keeps shared colours in one place, so that a change here reaches all the models that read them.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Materials that several models are made of.</summary>
internal static class Palette
{
    public static readonly Tint Wood = "#B5814C", DarkWood = "#8A5C34", Steel = "#D8DEE4", Bark = "#7A5A3C",
        BirchBark = "#FFFBF0", Straw = "#E3BE6A", DarkStraw = "#BE9447", BrightStraw = "#F0D080", Cord = "#F5F0E0";

    /// <summary>Toys and balloons.</summary>
    public static readonly Tint[] Toys = ["#FF4B4B", "#FFC93C", "#38B6FF", "#5BD06B", "#FF7AC6", "#FF8A2B"];

    /// <summary>
    /// Readonly guards the array but not its elements: writing to one recolours it for all readers.
    /// </summary>
    public static readonly Tint[] Pennants = ["#EA3138", "#FFD51F", "#1FA4E0", "#FFFFFF", "#3FA34D"];
}
