using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Controls;

/// <summary>Three dots that take turns, in the middle of a control that has to wait for something.</summary>
internal sealed class BusyDots : Graphic
{
    private const float SizeUnits = 12, GapUnits = 8;
    private const double TurnSeconds = 0.35;

    private int turn;

    protected override void OnFrame() => Set(ref turn, (int)(Clock.RealSeconds / TurnSeconds) % 3);

    protected override void Fill(CanvasMesh mesh)
    {
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var centre = Rect.Rect.Centre;
        for (var i = 0; i < 3; i++)
        {
            var color = Color.WithAlpha(((i - turn + 3) % 3) switch { 0 => 1, 1 => 0.6f, _ => 0.3f });
            var dot = new Rect(centre.X + (i - 1) * (SizeUnits + GapUnits) - SizeUnits / 2,
                centre.Y - SizeUnits / 2, SizeUnits, SizeUnits);
            mesh.AddRounded(dot, SizeUnits / 2, white.Uv, color, color, PixelsPerUnit);
        }
    }
}
