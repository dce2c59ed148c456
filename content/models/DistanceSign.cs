/*
 * Builds a sign from a post, two boards and the digits of a number. Build lays the digits out
 * around the middle of the board, and AddDigit draws each from the strokes that its bit mask in
 * strokesOf switches on. Depth runs towards -z: post, frame, board, paint.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A painted board on a post with a distance in metres, readable from the shooting line.</summary>
public static class DistanceSign
{
    /// <summary>
    /// From the middle of a digit to its top stroke, so a digit is about twice this high.
    /// </summary>
    private const float DigitHeight = 0.15f;

    private static readonly Tint frame = "#FFFFFF", board = "#1F5E8C", paint = "#FFF6D0";

    // Seven rounded strokes make a digit, as on a clock: sharp at any distance, and no font needed.
    private static readonly (Vector2 From, Vector2 To)[] strokes =
        [(new(-1, 1), new(1, 1)), (new(-1, 0), new(-1, 1)), (new(1, 0), new(1, 1)), (new(-1, 0), new(1, 0)),
            (new(-1, -1), new(-1, 0)), (new(1, -1), new(1, 0)), (new(-1, -1), new(1, -1))];
    /// <summary>
    /// Indexed by digit; bit i, from the right, switches on strokes[i]. For 1 the bits 2 and 5 are
    /// set: the two upright strokes at x = 1.
    /// </summary>
    private static readonly int[] strokesOf =
        [0b1110111, 0b0100100, 0b1011101, 0b1101101, 0b0101110, 0b1101011, 0b1111011, 0b0100101, 0b1111111, 0b1101111];

    public static MeshBuilder Build(int meters)
    {
        // Must not be negative: a minus sign would become the digit -3 and miss the table.
        var text = meters.ToString();
        float spacing = DigitHeight * 1.45f, width = text.Length * spacing + 0.16f;
        var mesh = new MeshBuilder();
        mesh.Rod(new(0, -0.2f, 0.05f), new(0, 1.25f, 0.05f), 0.045f, 0.040f, 8, Palette.DarkWood);
        mesh.Box(new(0, 1.12f, 0), new(width, 0.52f, 0.05f), frame);
        // Smaller by 0.06 and 0.006 further forward, which leaves a rim of 0.03 of the frame in
        // view.
        mesh.Box(new(0, 1.12f, -0.006f), new(width - 0.06f, 0.46f, 0.05f), board);
        for (var i = 0; i < text.Length; i++)
            AddDigit(mesh, text[i] - '0', new((i - (text.Length - 1) / 2f) * spacing, 1.12f, -0.036f));
        mesh.ShadeFoot(0.4f);
        return mesh;
    }

    private static void AddDigit(MeshBuilder mesh, int digit, Vector3 centre)
    {
        var reach = new Vector2(DigitHeight * 0.45f, DigitHeight);
        var brush = new Vector2(DigitHeight * 0.17f, 0.012f);
        for (var i = 0; i < strokes.Length; i++)
        {
            if ((strokesOf[digit] >> i & 1) == 0) continue;
            Vector3 from = centre + new Vector3(strokes[i].From * reach, 0), to = centre + new Vector3(strokes[i].To * reach, 0);
            // The axis is square to the stroke, so the brush keeps its broad side in the plane of
            // the board. The balls below close the ends, hence no caps.
            mesh.Tube([from, to], _ => brush, 8, (_, _) => paint, from.X == to.X ? Vector3.UnitX : Vector3.UnitY, hasCaps: false);
            mesh.Ball(from, new(brush.X, brush.X, brush.Y), paint, 4, 10);
            mesh.Ball(to, new(brush.X, brush.X, brush.Y), paint, 4, 10);
        }
    }
}
