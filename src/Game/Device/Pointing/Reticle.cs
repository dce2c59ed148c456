/*
 * Draws the pointer's ring and point, each over a darker and larger rim, and updates them after
 * each frame from the state of SB_EventSystem. The cooled share sets how much of the ring is
 * drawn, and a target under the pointer sets its scale.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Game.Device.Pointing;

/// <summary>What the aimed pointer looks like: its ring tightens over a button, and closes again after a shot.</summary>
public sealed class Reticle(SB_EventSystem pointer) : Component
{
    private const float Diameter = 54;
    private const float RingWidth = 5;
    private const float PointDiameter = 10;
    private const float RimWidth = 2.5f;
    private const float TightScale = 0.78f;
    /// <summary>
    /// From loose to tight takes 1/9 of a second, about 0.11.
    /// </summary>
    private const float TightenPerSecond = 9;

    // The dark rim keeps it visible on gold and on white.
    private static readonly Color Rim = Theme.OnGold.WithAlpha(0.85f);

    /// <summary>
    /// Kept in a field because its share changes with each frame. No part is a hit target, or the
    /// pointer could hit its own picture.
    /// </summary>
    private readonly Arc ring = new() { Width = RingWidth, Color = Theme.Gold, IsHitTarget = false };
    private float tightness;

    protected override void OnCreated()
    {
        Draw("Rim", Diameter + 2 * RimWidth, new Arc { Width = RingWidth + 2 * RimWidth, Color = Rim, IsHitTarget = false });
        Draw("Ring", Diameter, ring);
        Draw("PointRim", PointDiameter + 2 * RimWidth, new Box { Radius = Diameter, Color = Rim, IsHitTarget = false });
        Draw("Point", PointDiameter, new Box { Radius = Diameter, Color = Theme.Gold, IsHitTarget = false });
    }

    protected override void OnAfterFrame()
    {
        ring.Share = pointer.CooledShare;
        var change = Clock.UnscaledFrameSeconds * TightenPerSecond;
        // Moves towards 1 over a target and back towards 0 without one. Halfway, at 0.5, the scale
        // below is 1 - 0.22 * 0.5 = 0.89.
        tightness = Math.Clamp(tightness + (pointer.mouseConfirm.Target is null ? -change : change), 0, 1);
        Transform.LocalScale = new Vector3(1 - (1 - TightScale) * tightness);
    }

    private void Draw(string name, float diameter, Graphic graphic)
        => new GameObject(name, RectTransform.Standing(Alignment.MiddleCenter, diameter, diameter)) { With = [graphic] }
            .Transform.SetParent(Transform, keepWorldPose: false);
}
