using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The target of the range, the marks on it, and what the screen shows of it.</summary>
internal static class RangeTarget
{
    private const float BossRadius = 0.70f;
    private const float CloseUpMeters = 3, CloseUpDegrees = 26, CloseUpReach = 12;

    private static readonly Lazy<Mesh> stand = new(() => TargetStand.Build(10).ToMesh());
    private static readonly Lazy<Mesh> boss = new(() => Ring(0, BossRadius, "#FFFFFF"));
    private static readonly Lazy<Mesh> aimedPoint = new(() => Ring(0.028f, 0.036f, "#FF3B30"));
    private static readonly Lazy<Mesh> lastHit = new(() => Ring(0.045f, 0.056f, "#FFFFFF"));

    public static void Prepare() => _ = (stand.Value, boss.Value, aimedPoint.Value, lastHit.Value);

    public static TargetBody Build()
    {
        var target = Body();
        // Its x axis points back to the archer: the target's place on it is its distance from the middle.
        _ = new GameObject("GameArea")
        {
            At = new(0, 0, 30),
            Turned = new(0, 90, 0),
            Children = [new GameObject("TargetObject") { Children = [target] }],
        };
        _ = new GameObject("PointSignLastHit") { With = [Mark(lastHit.Value), new PointSignLastHit()] };
        return target.Need<TargetBody>();
    }

    /// <summary>Follows the target on the screen.</summary>
    public static GameObject DistanceLabel(TargetBody target)
    {
        var top = target.GameObject.NeedChild("TopPoint").Transform;
        var text = new Text
        {
            FontSize = 22, Weight = 800, Wraps = false, Alignment = Alignment.LowerCenter, IsHitTarget = false,
        };
        return new GameObject("TargetDistanceLabel", new RectTransform { Pivot = new(0.5f, 0), SizeDelta = new(120, 30) })
        {
            With =
            [
                text, new Outline { Color = "#10282B", Width = 2 },
                new TargetDistanceLabel { text = text, targetBody = target, followTarget = top },
            ],
        };
    }

    /// <summary>The frame on the screen in which the target is seen from near.</summary>
    public static GameObject CloseUp()
    {
        var window = RectTransform.Filling(new Edges(8));
        return new GameObject("TargetView", RectTransform.Standing(Alignment.LowerLeft, 256, 256, 48, 36))
        {
            With = [new TargetView { Window = window }],
            Children =
            [
                new GameObject("Window", window),
                new GameObject("Frame", RectTransform.Filling())
                {
                    With = [new Box { Color = "#10282B", Radius = 22, LineWidth = 12, IsHitTarget = false }],
                },
            ],
        };
    }

    private static GameObject Body()
    {
        var easel = new GameObject("Stand")
        {
            At = new(0, -TargetStand.GoldHeight, 0),
            With = [new MeshRenderer(stand.Value, Surfaces.Solid(2, 0.08f))],
        };
        var closeUp = new GameObject("CameraForTargetView")
        {
            At = new(0, 0, -CloseUpMeters),
            With =
            [
                new Camera
                {
                    FieldOfViewDegrees = CloseUpDegrees, Depth = 1, Far = CloseUpReach,
                    LayerMask = ~(1 << ArcherRig.OnlyForArcher),
                },
            ],
        };
        return new GameObject("TargetBody")
        {
            At = new(0, TargetStand.GoldHeight, 0),
            Turned = new(0, -90, 0),
            Layer = Layers.Target,
            With =
            [
                new MeshCollider { Mesh = boss.Value },
                new TargetBody { cameraForTargetView = closeUp, Stand = easel.Transform },
            ],
            Children =
            [
                easel, closeUp,
                new GameObject("CenterPoint"),
                new GameObject("SidePoint") { At = new(TargetStand.FaceRadius, 0, 0) },
                new GameObject("TopPoint") { At = new(0, 1.05f, 0) },
                new GameObject("RedCircle") { IsSwitchedOn = false, With = [Mark(aimedPoint.Value)] },
            ],
        };
    }

    private static MeshRenderer Mark(Mesh mesh) => new(mesh, Surfaces.Solid()) { CastsShadow = false };

    private static Mesh Ring(float inner, float outer, Tint color)
    {
        var mesh = new MeshBuilder { Glow = 0.1f };
        mesh.Ring(default, -Vector3.UnitZ, Vector3.UnitX, inner, outer, 40, color);
        return mesh.ToMesh();
    }
}
