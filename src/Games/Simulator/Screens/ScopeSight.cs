/*
 * Shows the picture of the scene's scope camera in a round glass with crossed hairs. Draw fetches
 * the camera and lays the parts from back to front; without a camera the glass gets no picture.
 * Enabling and disabling the sight switches the camera's object on and off with it.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>For targets far away: a round glass that shows them near.</summary>
internal sealed class ScopeSight : Sight
{
    private const float Diameter = 300, RimWidth = 14, HairWidth = 3;

    private Camera? eye; // null: the scene has no scope

    protected override void Draw()
    {
        eye = VirtualMouse.GetInstance().m_SnipeCamera;
        Disc("Tube", Diameter + RimWidth, Dark);
        Put("Glass", new Vector2(Diameter), new Lens { Picture = eye?.Target, IsHitTarget = false });
        Put("Across", new Vector2(Diameter, HairWidth), new Plate { Color = Dark, IsHitTarget = false });
        Put("Upright", new Vector2(HairWidth, Diameter), new Plate { Color = Dark, IsHitTarget = false });
        // Comes after glass and hairs, so that it lies over their outer ends.
        Ring("Rim", Diameter + RimWidth, RimWidth, Dark);
    }

    protected override void OnEnabled() => Look(true);

    protected override void OnDisabled() => Look(false);

    /// <summary>Nobody draws what nobody sees.</summary>
    private void Look(bool isSeen)
    {
        // Does nothing while eye is null, be it that Draw has not run yet or found no scope.
        if (eye.Alive() is { } scope) scope.GameObject.IsSwitchedOn = isSeen;
    }

    private sealed class Lens : Graphic
    {
        public required Texture? Picture { get; init; } // null: it is dark

        protected override void Fill(CanvasMesh mesh)
        {
            mesh.Texture = Picture;
            // Half the width as radius makes the square glass a circle, and the unit rectangle
            // spreads the whole picture over it.
            mesh.AddRounded(Rect.Rect, Rect.Width / 2, new Rect(0, 0, 1, 1), Color, Color, PixelsPerUnit);
        }
    }
}
