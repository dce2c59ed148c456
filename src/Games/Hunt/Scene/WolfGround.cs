/*
 * Builds the wolves' grid with its run-back points, marker ball and line, all below one object
 * that is made switched off. WolfHuntGameMode switches that object on when it starts, after
 * finding it by name. Positions count from the hunter, because the grid hangs below the GameMgr,
 * which stands there.
 */
using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Hunt.Grid;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>The spots of the wolves with all that belongs to them. It is switched on where wolves are hunted.</summary>
internal static class WolfGround
{
    private const float BallMeters = 0.1f, BackMeters = 0.8f;

    private static readonly (float Degrees, float Meters)[] runBackPoints = [(-11, 21), (11, 21)];

    /// <param name="showsSpots">lays them out anew, and shows them: for whoever changes the wood</param>
    public static GameObject Build(bool showsSpots) => new("WolfActGrid")
    {
        IsSwitchedOn = false,
        With =
        [
            new WolfActGrid
            {
                jsonText = Stage.Current.Resources.Text("Hunt/WolfSpots") ?? "",
                debugDrawing = showsSpots, debugNewAreaMatrix = showsSpots,
                sphereMaterials = [Paint("#7FE6FF"), Paint("#FF4B4B")],
            },
        ],
        Children = [.. runBackPoints.Select(static (point, i) => RunBackPoint(i, point.Degrees, point.Meters)), Sphere(), Line()],
    };

    private static GameObject RunBackPoint(int number, float degrees, float meters)
    {
        // 0 degrees points along +Z and positive angles turn towards +X: -11 degrees at 21 m gives
        // about (-4.0, 0, 20.6).
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new GameObject($"RunBackPoint{number}") { At = new Vector3(sin, 0, cos) * meters };
    }

    /// <summary>
    /// Switched off on its own account, so it stays hidden when the mode switches on the grid above
    /// it; the line does likewise.
    /// </summary>
    private static GameObject Sphere()
    {
        var ball = new MeshBuilder();
        ball.Ball(default, new(BallMeters), "#FFFFFF", 5, 8);
        return new GameObject("Sphere") { IsSwitchedOn = false, With = [new MeshRenderer(ball.ToMesh(), Paint("#FFFFFF"))] };
    }

    private static GameObject Line() => new("WolfLineRender")
    {
        IsSwitchedOn = false, At = new(0, BackMeters, 0), With = [new Line(), new WolfLineRender()],
    };

    private static Material Paint(Color color)
    {
        var paint = Surfaces.Solid();
        paint.Set(Material.ColorName, color);
        return paint;
    }
}
