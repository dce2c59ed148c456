using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Device.Pointing;

/// <summary>What the aimed pointer looks like: its point swells over a button, and its ring closes again after a shot.</summary>
public sealed class Reticle(SB_EventSystem pointer) : Component
{
    private const float Diameter = 52;
    private const float RingWidth = 5;
    private const float PointDiameter = 26;
    private const float SmallPoint = 0.38f;
    private const float SwellPerSecond = 9;

    private static readonly Color Gold = "#FFC42E", Ink = "#10282B";

    private readonly Arc ring = new() { Width = RingWidth, Color = Gold, IsHitTarget = false };
    private GameObject? point; // null: not drawn yet
    private float swell;

    protected override void OnCreated()
    {
        // The dark edge keeps it visible on gold and on white.
        Draw("Edge", Diameter + 4, new Arc { Width = RingWidth + 4, Color = Ink.WithAlpha(0.55f), IsHitTarget = false });
        Draw("Ring", Diameter, ring);
        point = Draw("Point", PointDiameter, new Box { Radius = PointDiameter / 2, Color = Gold, IsHitTarget = false });
        Draw("PointEdge", PointDiameter, new Box { Radius = PointDiameter / 2, LineWidth = 2, Color = Ink.WithAlpha(0.55f), IsHitTarget = false })
            .Transform.SetParent(point.Transform, keepWorldPose: false);
    }

    protected override void OnAfterFrame()
    {
        ring.Share = pointer.CooledShare;
        var change = Clock.UnscaledFrameSeconds * SwellPerSecond;
        swell = Math.Clamp(swell + (pointer.mouseConfirm.Target is null ? -change : change), 0, 1);
        if (point is not null) point.Transform.LocalScale = new Vector3(SmallPoint + (1 - SmallPoint) * swell);
    }

    private GameObject Draw(string name, float diameter, Graphic graphic)
    {
        var drawn = new GameObject(name, RectTransform.Standing(Alignment.MiddleCenter, diameter, diameter)) { With = [graphic] };
        drawn.Transform.SetParent(Transform, keepWorldPose: false);
        return drawn;
    }
}
