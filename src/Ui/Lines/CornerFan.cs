using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace LineUI;

/// <summary>
/// The inner angle at a corner of a line, from the side that goes on to the one that came. Less than 0: clockwise.
/// </summary>
public readonly record struct CornerFan(Vector2 Corner, float StartDegrees, float SweepDegrees)
{
    private const float DegreesPerRadian = 180 / MathF.PI;

    public Vector2 Middle
    {
        get
        {
            var (sin, cos) = MathF.SinCos((StartDegrees + SweepDegrees / 2) / DegreesPerRadian);
            return new Vector2(cos, sin);
        }
    }

    public static CornerFan Between(Vector2 before, Vector2 corner, Vector2 after)
    {
        var (coming, going) = ((corner - before).Unit(), (after - corner).Unit());
        var open = 180 - coming.AngleTo(going);
        var isLeftTurn = coming.X * going.Y - coming.Y * going.X >= 0;
        return new CornerFan(corner, MathF.Atan2(going.Y, going.X) * DegreesPerRadian, isLeftTurn ? open : -open);
    }

    public void Draw(CanvasMesh mesh, float innerRadius, float outerRadius, int segments, Color color)
    {
        if (segments < 1) return;

        var (centre, half) = (mesh.VertexCount, new Vector2(0.5f));
        mesh.AddVertex(Corner, color, half);
        for (var i = 0; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos((StartDegrees + SweepDegrees / segments * i) / DegreesPerRadian);
            var way = new Vector2(cos, sin);
            mesh.AddVertex(Corner + way * outerRadius, color, half + way / 2);
            mesh.AddVertex(Corner + way * innerRadius, color, half + way / 2 * (innerRadius / outerRadius));
            if (i == 0) continue;

            // The second lies over the first: it makes the rim of a see-through fan denser.
            var outer = centre + 2 * i - 1;
            mesh.AddTriangle(centre, outer, outer + 2);
            mesh.AddTriangle(outer, outer + 1, outer + 2);
        }
    }
}
