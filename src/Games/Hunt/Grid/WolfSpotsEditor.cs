/*
 * Shows the wolf grid of a running hunt and rewrites the stored one on request. At the start it
 * places one ball per cell of the matrix that WolfActGrid.ins holds, and after each frame it
 * recolours the balls and redraws the wolves' lines from that grid. Balls are remembered by row
 * and column, so they fit only while the matrix keeps its shape. A new layout goes to the table
 * alone: the running grid and its balls stay as they are.
 */
using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>
/// For whoever changes the wood: a wolf hunt with a ball on each spot where a wolf may stand, and a line from each wolf to the one
/// that it has claimed. The key S lays them out anew, for the next build.
/// </summary>
internal sealed class WolfSpotsEditor : Component
{
    public const string Scene = "WolfSpots";

    private const string Table = "content/texts/Hunt/WolfSpots.json";
    private const float BallMeters = 0.1f, BackMeters = 0.8f;

    private readonly List<(int Row, int Column, MeshRenderer Ball)> balls = [];
    private readonly Material free = Paint("#7FE6FF"), taken = Paint("#FF4B4B");

    protected override void OnStarted()
    {
        var builder = new MeshBuilder();
        builder.Ball(default, new(BallMeters), "#FFFFFF", 5, 8);
        var ball = builder.ToMesh();
        // The grid sets ins when it is created, so it must exist by now; without it no balls
        // appear.
        var rows = WolfActGrid.ins?.areaMatrix.posMatrix ?? [];
        for (var row = 0; row < rows.Count; row++)
            for (var column = 0; column < rows[row].Count; column++)
            {
                var renderer = new MeshRenderer(ball, free);
                _ = new GameObject($"{row}_{column}") { At = rows[row][column], With = [renderer] };
                balls.Add((row, column, renderer));
            }
    }

    protected override void OnFrame()
    {
        if (Stage.Input.WasPressed(Key.S)) SaveJsonConfig();
    }

    protected override void OnAfterFrame()
    {
        if (WolfActGrid.ins?.areaMatrix is not { } area) return;
        foreach (var (row, column, ball) in balls) ball.Material = area.checkOccupy(row, column) is null ? free : taken;
        foreach (var wolf in Wolf.wolfSet)
        {
            // Made once per wolf, then reused. Clearing it each frame leaves no stale line when a
            // wolf has no spot.
            var line = wolf.Get<Line>() ?? wolf.GameObject.Add(new Line());
            line.Points.Clear();
            if (area.PlaceOf(wolf) is { } spot) line.Points.AddRange([wolf.Transform.Position + Vector3.UnitY * BackMeters, spot]);
        }
    }

    private void SaveJsonConfig()
    {
        // The path depends on the working directory, hence the full path in the log. An existing
        // table is overwritten; a missing one is not created.
        if (!File.Exists(Table))
        {
            Log.Error($"JsonConfig-File-NotExist: {Path.GetFullPath(Table)}");
            return;
        }

        // This object's position and forward are the middle and direction of the arcs, so moving
        // or turning it shifts the stored spots.
        var spots = WolfSpots.LayOut(GameObject.Transform, WolfSpots.IsHiddenFrom(GameObject.Transform));
        try
        {
            File.WriteAllText(Table, Json.Write(new JsonConfig { posMatrix = spots.ToString() }) + "\n");
            Log.Warning("网格配置保存成功");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("JsonConfig-Write-Fail", exception);
        }
    }

    private static Material Paint(Color color)
    {
        var paint = Surfaces.Solid();
        paint.Set(Material.ColorName, color);
        return paint;
    }
}
