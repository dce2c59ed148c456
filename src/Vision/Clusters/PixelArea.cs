/*
 * Collects distinct pixels and keeps their mean, a radius and the grid cells near them up to date.
 * Add takes in one pixel at a time, while the merging constructor unites whole areas and measures
 * afresh. Include answers from the cells alone, without measuring a distance.
 */
using System.Numerics;
using Fletchwise.Vision.Cameras;

namespace Vek;

/// <summary>Pixels that lie near each other, with the circle around them.</summary>
public class PixelArea
{
    public const int gridLength = 16;

    private readonly HashSet<(int X, int Y)> grids = [];
    private readonly HashSet<Vector2> pixels = [];

    public PixelArea(Vector2 location) => Add(location);

    /// <summary>All of them become one.</summary>
    public PixelArea(IEnumerable<PixelArea> areas)
    {
        foreach (var area in areas)
        {
            pixels.UnionWith(area.pixels);
            grids.UnionWith(area.grids);
        }
        // Needs at least one area, since Aggregate throws on an empty set. A pixel shared by
        // several areas counts once.
        Center = pixels.Aggregate(static (one, other) => one + other) / pixels.Count;
        MaxRadius = pixels.Max(pixel => Vector2.Distance(pixel, Center));
    }

    public Vector2 Center { get; private set; }

    public float MaxRadius { get; private set; }

    public IReadOnlySet<Vector2> Pixels => pixels;

    public static (int X, int Y) GetGrid(Vector2 v) => ((int)(v.X / gridLength), (int)(v.Y / gridLength));

    public void Add(Vector2 point)
    {
        // A repeated pixel would pull the mean towards itself.
        if (!pixels.Add(point)) return;
        // Running mean, with the new pixel already counted: after 0 and 4, adding 8 moves 2 by 6 /
        // 3 to 4.
        Center += (point - Center) / pixels.Count;
        MaxRadius = MathF.Max(MaxRadius, Vector2.Distance(point, Center));
        // Pixel (35, 20) lies in cell (2, 1) and marks columns 1 to 3 and rows 0 to 2.
        var (x, y) = GetGrid(point);
        for (var column = x - 1; column <= x + 1; column++)
            for (var row = y - 1; row <= y + 1; row++)
                grids.Add((column, row));
    }

    /// <summary>A pixel in this cell, or in one beside it, belongs to it.</summary>
    public bool Include((int X, int Y) grid) => grids.Contains(grid);

    public int TotalBrightness(CameraPicture picture, float outer_size)
        => picture.TotalBrightness(Center, MaxRadius + outer_size);
}
