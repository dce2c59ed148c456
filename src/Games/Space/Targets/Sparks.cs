using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>What a bullet knocks out of a target: bright dots that fly to all sides.</summary>
public sealed class Sparks : Graphic
{
    private const int Dots = 18;
    private const float WayUnits = 210, DotUnits = 20;

    private float share;

    /// <summary>Of their flight that is behind them; 0: none is to be seen.</summary>
    public float Share { get => share; set => Set(ref share, value); }

    protected override void Fill(CanvasMesh mesh)
    {
        if (share is <= 0 or >= 1) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var flown = Ease.OutCubic(share);
        for (var dot = 0; dot < Dots; dot++)
        {
            var (sin, cos) = MathF.SinCos((dot + 0.3f * (dot % 3)) * MathF.Tau / Dots);
            var place = Rect.Rect.Centre + new Vector2(cos, sin) * (WayUnits * flown * (0.45f + 0.55f * (dot * 7 % Dots) / Dots));
            var size = DotUnits * (1 - share) * (dot % 2 == 0 ? 1 : 0.6f);
            var color = dot % 3 == 0 ? Color.White : Color;
            var round = new Rect(place.X - size / 2, place.Y - size / 2, size, size);
            mesh.AddRounded(round, size / 2, white.Uv, color, color, PixelsPerUnit);
        }
    }
}
