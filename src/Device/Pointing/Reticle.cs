using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Pointing;

/// <summary>What the aimed pointer looks like: after a shot its ring fills up until the next one clicks.</summary>
public sealed class Reticle(SB_EventSystem pointer) : Component
{
    private const float Diameter = 64;
    private const float RingWidth = 7;
    private const float PointDiameter = 14;
    private const float PointRimWidth = 3;
    private const float HairlineWidth = 3;
    private const float UsualShape = 16 / 9f;

    // Light between dark lines: it shows on every ground.
    private static readonly Color Light = Color.White, Dark = Theme.Day.Ink;

    private readonly Arc ring = new() { Width = RingWidth, Color = Light, IsHitTarget = false };

    protected override void OnCreated()
    {
        Draw("Hairlines", Diameter + 2 * HairlineWidth,
            new Arc { Width = RingWidth + 2 * HairlineWidth, Color = Dark, IsHitTarget = false });
        Draw("Ring", Diameter, ring);
        DrawPoint("PointHairline", PointDiameter + 2 * PointRimWidth + HairlineWidth, Dark);
        DrawPoint("PointRim", PointDiameter + 2 * PointRimWidth, Light);
        DrawPoint("Point", PointDiameter, Theme.Day.Red);
    }

    protected override void OnAfterFrame()
    {
        ring.Share = pointer.CooledShare;
        // Its canvas goes by the height alone: in a narrow window it would hide the button that it points at.
        var scale = new Vector3(MathF.Min(1, Stage.Screen.Width / (Stage.Screen.Height * UsualShape)));
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }

    private void DrawPoint(string name, float diameter, Color color)
        => Draw(name, diameter, new Box { Radius = diameter / 2, Color = color, IsHitTarget = false });

    private void Draw(string name, float diameter, Graphic graphic)
        => new GameObject(name, RectTransform.Standing(Alignment.MiddleCenter, diameter, diameter)) { With = [graphic] }
            .Transform.SetParent(Transform, keepWorldPose: false);
}
