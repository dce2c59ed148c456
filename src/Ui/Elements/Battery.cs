/*
 * Draws a battery outline whose filling and colour follow a percentage, with an optional number
 * beside it. Percent and HasNumber store their value and call Show, which works out colour, charge
 * and number from the two together. The nested Cell turns the charge into a mesh.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>How full a controller is: by length and by colour, and by its number where there is room.</summary>
public sealed class Battery : Element
{
    private const int EnoughPercent = 40, LowPercent = 15;

    private readonly Cell cell = new() { IsHitTarget = false };
    private readonly Number number = new(Lettering.Caption) { Name = "Number", Format = "0'%'", Wraps = false, IsSteady = true };
    private int? percent;

    /// <summary>null: not known yet</summary>
    public int? Percent
    {
        get => percent;
        set
        {
            percent = value;
            Show();
        }
    }

    public bool HasNumber
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Across(10, align: Alignment.MiddleLeft));
        Add("Cell", new RectTransform(), cell, new LayoutElement { MinWidth = 51, MinHeight = 24 });
        number.Raise(Transform, surround with { Flow = Axis.Across });
        // Until Raise sets the surround, Show works with the day theme, so colours chosen earlier
        // are chosen again here.
        Show();
    }

    private void Show()
    {
        var theme = Surround.Theme;
        // Unknown gives soft ink, 40 and above green, 15 to 39 gold, and less than 15 red.
        cell.Color = percent is not { } known
            ? theme.InkSoft
            : known >= EnoughPercent ? theme.Green : known >= LowPercent ? theme.GoldText : theme.Red;
        // The clamp keeps the filling inside the frame: 130 gives 1, and an unknown charge gives
        // 0, an empty frame.
        cell.Charge = Math.Clamp(percent ?? 0, 0, 100) / 100f;
        number.Value = percent ?? 0;
        number.IsVisible = HasNumber && percent is not null;
    }

    /// <summary>A frame with a nub on its right, and what is left inside.</summary>
    private sealed class Cell : Graphic
    {
        private float charge;

        public float Charge { get => charge; set => Set(ref charge, value); }

        protected override void Fill(CanvasMesh mesh)
        {
            var white = Stage.Canvases.Atlas.White;
            mesh.Texture = white.Texture;
            var rect = Rect.Rect;
            // The right 5 units stay free for the nub, which is 4 wide and so leaves a gap of 1.
            var body = rect with { Width = rect.Width - 5 };
            mesh.AddFrame(body, 7, 3, white.Uv, Color, Color, PixelsPerUnit);
            mesh.AddRounded(new Rect(rect.X + rect.Width - 4, rect.Centre.Y - 4, 4, 8), 2, white.Uv, Color, Color, PixelsPerUnit);
            var inside = body.Inset(5);
            if (charge <= 0) return;
            // A small charge keeps a visible sliver: in a cell 51 wide the inside is 36, so 5%
            // would give 1.8 and is raised to 3.
            var left = inside with { Width = MathF.Max(inside.Width * charge, 3) };
            mesh.AddRounded(left, 2, white.Uv, Color, Color, PixelsPerUnit);
        }
    }
}
