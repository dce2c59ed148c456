using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A bow with a sensor on it, as the drawings show it: as high as one and a half units, its string towards +x, seen from -z.
/// </summary>
public static class ControllerBow
{
    // The drawings have 320 points from top to bottom.
    private const float UnitsPerPoint = 0.005f;
    private const int Steps = 24, Sides = 14;

    private static readonly Vector2 middle = new(126, 160);
    private static readonly Tint limb = "#2A4550", tip = "#FBFAF4", grip = "#D63C3A", hand = "#22333A", cord = "#7F9494";
    private static readonly Tint secondLimb = "#18766F", secondTip = "#DDE2D9", secondGrip = "#E4E7DD";

    /// <param name="isSecond">of the second model, whose sensor sits in its grip</param>
    public static MeshBuilder Build(bool isSecond)
    {
        var mesh = new MeshBuilder { Gloss = 0.2f, Glow = SensorModule.Glow };
        foreach (var side in (int[])[1, -1]) AddLimb(mesh, side, isSecond);
        mesh.Rod(At(170, 27), At(170, 293), 0.008f, 0.008f, 6, cord);
        var riser = isSecond ? secondGrip : grip;
        mesh.Tube([At(110, 100), At(106, 130), At(108, 160), At(106, 190), At(110, 220)],
            static _ => new Vector2(0.058f, 0.062f), Sides, (_, _) => riser, Vector3.UnitZ);
        if (!isSecond)
            mesh.Tube([At(108, 138), At(108, 182)], static _ => new Vector2(0.07f, 0.076f), Sides, static (_, _) => hand,
                Vector3.UnitZ);

        mesh.Transform = Matrix4x4.CreateScale(0.24f) * Matrix4x4.CreateTranslation(isSecond ? At(84, 160) : At(72, 193));
        SensorModule.AddTo(mesh);
        return mesh;
    }

    private static Vector3 At(float x, float y) => new((x - middle.X) * UnitsPerPoint, (middle.Y - y) * UnitsPerPoint, 0);

    private static void AddLimb(MeshBuilder mesh, int side, bool isSecond)
    {
        var path = new Vector3[Steps + 1];
        for (var i = 0; i < Steps; i++) path[i] = OnLimb(i / (Steps - 1f)) * new Vector3(1, side, 1);
        path[Steps] = At(161, 12) * new Vector3(1, side, 1);
        var (body, end) = isSecond ? (secondLimb, secondTip) : (limb, tip);
        mesh.Tube(path, static along => new Vector2(0.05f, float.Lerp(0.044f, 0.028f, along)), Sides,
            (along, _) => along > 0.93f || (!isSecond && along is > 0.3f and < 0.48f) ? end : body, Vector3.UnitZ, isCrisp: true);
    }

    /// <summary>The curve of the drawings, from the grip to where the string begins.</summary>
    private static Vector3 OnLimb(float along)
    {
        var back = 1 - along;
        var (a, b, c, d) = (new Vector2(110, 112), new Vector2(108, 66), new Vector2(178, 84), new Vector2(170, 27));
        var point = a * (back * back * back) + b * (3 * back * back * along)
            + c * (3 * back * along * along) + d * (along * along * along);
        return At(point.X, point.Y);
    }
}
