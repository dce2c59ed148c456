/*
 * Draws a round target broken into eight wedges that fly outwards, spin, shrink and fade as Share
 * runs from 0 to 1. Fill works the whole mesh out anew from Share and the width of the rectangle,
 * so no wedge has a state of its own. Near 0 the wedges still lie edge to edge as a full disc.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>The rings of a target in pieces that fly apart.</summary>
public sealed class Shards : Graphic
{
    private const int Pieces = 8;
    private const float WayInRadii = 1.7f, SpinRadians = 2.4f;

    private static readonly Color[] rings = ["#FFC42E", "#E2483D", "#2C8CC9", "#22333A", "#F7F4EA"];

    private float share;

    /// <summary>Of their flight that is behind them; 0: none is to be seen.</summary>
    public float Share { get => share; set => Set(ref share, value); }

    protected override void Fill(CanvasMesh mesh)
    {
        if (share is <= 0 or >= 1) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var radius = Rect.Width / 2;
        // Fast at first, then slowing: at share 0.5 the flight is already 0.75 done.
        var flown = 1 - (1 - share) * (1 - share);
        for (var piece = 0; piece < Pieces; piece++)
        {
            var turn = (piece + 0.5f) * MathF.Tau / Pieces;
            var way = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            // It turns about its own middle, every second one the other way.
            var middle = way * (radius * 0.6f);
            // 5 and 8 share no factor, so piece * 5 % 8 runs through 0, 5, 2, 7, 4, 1, 6, 3:
            // neighbours fly unevenly far, by factors from 0.7 to about 0.96.
            var place = middle + way * (flown * WayInRadii * radius * (0.7f + 0.3f * (piece * 5 % Pieces) / Pieces));
            var radians = flown * (piece % 2 == 0 ? SpinRadians : -SpinRadians);
            var spin = Matrix3x2.CreateScale(1 - 0.35f * share) * Matrix3x2.CreateRotation(radians);
            for (var ring = 0; ring < rings.Length; ring++)
            {
                var (inner, outer) = (radius * ring / rings.Length, radius * (ring + 1) / rings.Length);
                var colour = rings[ring].WithAlpha(1 - share * share * share);
                Corner(inner, -0.5f);
                Corner(outer, -0.5f);
                Corner(outer, 0.5f);
                Corner(inner, 0.5f);
                mesh.AddQuad();

                void Corner(float distance, float side)
                {
                    var (sin, cos) = MathF.SinCos(turn + side * MathF.Tau / Pieces);
                    // Taking off the middle first makes the wedge spin on itself; place then
                    // carries it to where it has flown.
                    var corner = Vector2.Transform(new Vector2(cos, sin) * distance - middle, spin);
                    mesh.AddVertex(place + corner, colour, white.Uv.Min);
                }
            }
        }
    }
}
