using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>Lays out the spots of wolves on arcs round the hunter, wherever he can see them.</summary>
public static class WolfSpots
{
    private const float FirstRowMeters = 11.5f, LastRowMeters = 50, SpacingMeters = 1.2f;
    private const float FromDegrees = -14, ToDegrees = 16;

    /// <param name="hunter">where the arcs have their middle, and their forward</param>
    /// <param name="isHidden">whether something stands between a place and the hunter</param>
    public static AreaMatrix LayOut(Transform hunter, Func<Vector3, bool> isHidden)
    {
        var matrix = new AreaMatrix();
        for (var row = 0; FirstRowMeters + row * SpacingMeters <= LastRowMeters; row++)
        {
            var meters = FirstRowMeters + row * SpacingMeters;
            var step = 2 * float.RadiansToDegrees(MathF.Asin(SpacingMeters / 2 / meters));
            var cells = new List<Vector3>();
            for (var i = 0; FromDegrees + i * step <= ToDegrees; i++)
                if (IsFree(FromDegrees + i * step))
                    cells.Add(At(FromDegrees + i * step));
            matrix.posMatrix.Add(cells);

            Vector3 At(float degrees)
                => hunter.Position + Rotation.Turn(Vector3.UnitY, degrees).Times(hunter.Forward) * meters;

            // A third of the step to both sides: a wolf is no thinner than that.
            bool IsFree(float degrees)
                => !isHidden(At(degrees)) && !isHidden(At(degrees - step / 3)) && !isHidden(At(degrees + step / 3));
        }

        return matrix;
    }

    /// <summary>Trunks hide what is behind them.</summary>
    public static Func<Vector3, bool> IsHiddenFrom(Transform hunter)
    {
        var (space, eye, trunks) = (hunter.GameObject.Stage.Space, hunter.Position, Layers.Mask(GameLayers.Test));
        return place => space.Cast(new Ray(place, eye - place), Vector3.Distance(place, eye), trunks) is not null;
    }
}
