using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Guide;

/// <summary>Darkens everything but one control, which is in a golden ring and can be pressed as if nothing lay over it.</summary>
public sealed class HollowOutMask : Element, IHitFilter, IPointerClick
{
    private readonly Veil veil = new() { Color = Theme.Scrim };

    /// <summary>null: there is no hole</summary>
    public RectTransform? Target { get; set; }

    /// <summary>In place of a control: the middle and the radius of what is round, in pixels.</summary>
    public (Vector2 Centre, float Radius)? Disc { get; set; }

    /// <summary>Otherwise the control can be seen, but not pressed.</summary>
    public bool isTargetRectCanThrough { get; set; } = true;

    /// <summary>Without it, whatever lies below can be pressed and shot at.</summary>
    public bool TakesPresses { get; init; } = true;

    /// <summary>Its ring draws the eye. Without it, nothing is drawn while it waits.</summary>
    public bool Beats { get; init; } = true;

    /// <summary>Somebody pressed beside the hole; null: nothing comes of it</summary>
    public Action? Pressed { get; set; }

    /// <summary>How dark it is.</summary>
    public float Alpha { init => veil.Color = Theme.Scrim.WithAlpha(value); }

    /// <summary>In its own units; of no size: there is none.</summary>
    public Rect Hole => veil.Hole;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera)
        => TakesPresses && (!isTargetRectCanThrough
            || Target.Alive() is not { GameObject.IsActive: true } target
            || !target.Contains(screenPoint, camera));

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Pressed?.Invoke();

    protected override void Compose(Surround surround)
    {
        GameObject.Add(veil);
        GameObject.Add(new Bleed());
    }

    // It moves when the window changes, and when its own screen comes in.
    protected override void OnAfterFrame()
    {
        veil.IsRound = Disc is not null;
        veil.Hole = HoleNow();
        if (Beats && veil.Hole.Width > 0) veil.Beat = (MathF.Sin((float)Clock.RealSeconds * MathF.Tau) + 1) / 2;
    }

    private Rect HoleNow()
    {
        if (Disc is { } disc) return Round(disc.Centre, disc.Radius);
        if (Target.Alive() is not { GameObject.IsActive: true } target) return default;
        var bounds = target.BoundsIn(Transform);
        return Engine.Canvases.Rect.Between(bounds.Min.XY(), bounds.Max.XY());
    }

    private Rect Round(Vector2 centre, float radius)
        => Rect.TryToLocal(centre, null, out var middle) && Rect.TryToLocal(centre + new Vector2(radius), null, out var corner)
            ? Engine.Canvases.Rect.Between(middle * 2 - corner, corner)
            : default;

    private sealed class Veil : Graphic
    {
        private const float GapUnits = 8, RadiusUnits = 28, RingUnits = 6, BeatUnits = 5;

        // From the hole to beyond every corner of the widest window.
        private const float ReachUnits = 4000;

        private Rect hole;
        private float beat;

        public Rect Hole { get => hole; set => Set(ref hole, value); }

        public bool IsRound { get; set; }

        /// <summary>How far the ring stands off, from 0 to 1.</summary>
        public float Beat { set => Set(ref beat, value); }

        protected override void Fill(CanvasMesh mesh)
        {
            var white = Stage.Canvases.Atlas.White;
            mesh.Texture = white.Texture;
            if (hole.Width <= 0)
            {
                mesh.AddQuad(Rect.Rect, white.Uv, (Tint)Color, (Tint)Color);
                return;
            }

            Around(GapUnits, ReachUnits, Color);
            Around(GapUnits + beat * BeatUnits, RingUnits, Theme.Gold);

            void Around(float gap, float width, Color color)
                => mesh.AddFrame(hole.Inset(-gap - width), (IsRound ? hole.Width / 2 + gap : RadiusUnits) + width, width,
                    white.Uv, color, color, PixelsPerUnit);
        }
    }
}
