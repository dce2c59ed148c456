/*
 * Builds the target with its stand, marks, close-up camera and bursts, and the two things that the
 * screen shows of it. Build comes first and returns the TargetBody; Flank, DistanceLabel and
 * CloseUp take that body and rely on the children and the camera it was given. The meshes are
 * shared and made once, on first use or in Prepare. Inside the body the origin is the middle of
 * the face, and negative z is the archer's side.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The target of the range, the marks on it, and what the screen shows of it.</summary>
internal static class RangeTarget
{
    private const string Ink = "#10282B";
    private const float CaptionHeight = 56;
    /// <summary>
    /// Serves the collider as well, so it also sets how far from the middle an arrow can strike the
    /// boss.
    /// </summary>
    private const float BossRadius = 0.70f;

    // They stand back, so that the arrow in the target is what one sees.
    private const float BannerX = 1.5f, BannerZ = 2.4f;

    /// <summary>
    /// From 3 m, an angle of 26 degrees takes in 2 × 3 × tan 13°, about 1.39 m: just the boss,
    /// which is 1.40 m wide. Distance, angle and BossRadius belong together. The reach ends 9 m
    /// behind the face, so what stands farther off isn't drawn.
    /// </summary>
    private const float CloseUpMeters = 3, CloseUpDegrees = 26, CloseUpReach = 12;

    // Twice as many as a small window shows, so that the rings are smooth.
    private const int CloseUpPixels = 480;

    private static readonly Lazy<Mesh> stand = new(() => TargetStand.Build(10).ToMesh());
    private static readonly Lazy<Mesh> pole = new(() => LaneBanner.BuildPole().ToMesh());
    private static readonly Lazy<Mesh> cloth = new(() => LaneBanner.BuildCloth().ToMesh());
    private static readonly Lazy<Mesh> boss = new(() => Ring(0, BossRadius, "#FFFFFF"));
    private static readonly Lazy<Mesh> aimedPoint = new(() => Ring(0.028f, 0.036f, "#FF3B30"));
    /// <summary>
    /// Its inner edge, 0.045, lies outside the 0.036 of the aimed point, so both marks can be seen
    /// when they share a middle.
    /// </summary>
    private static readonly Lazy<Mesh> lastHit = new(() => Ring(0.045f, 0.056f, "#FFFFFF"));

    /// <summary>
    /// Reading the values is what makes the meshes; a new Lazy must be added here, or it is made
    /// only while the scene is being built.
    /// </summary>
    public static void Prepare() => _ = (stand.Value, pole.Value, cloth.Value, boss.Value, aimedPoint.Value, lastHit.Value);

    /// <param name="x">the lane that it stands on</param>
    public static TargetBody Build(float x = 0)
    {
        var target = Body();
        // Its x axis points back to the archer: the target's place on it is its distance from the middle.
        _ = new GameObject("GameArea")
        {
            At = new(x, 0, 30),
            Turned = new(0, 90, 0),
            Children = [new GameObject("TargetObject") { Children = [target] }],
        };
        var body = target.Need<TargetBody>();
        // Body and mark know each other: the body holds its mark, and the mark holds the body it
        // belongs to.
        body.LastHit = new PointSignLastHit { Target = body };
        // It has no parent, so it isn't carried along when the target changes its distance.
        _ = new GameObject("PointSignLastHit") { With = [Mark(lastHit.Value), body.LastHit] };
        return body;
    }

    /// <summary>Where only one target stands, two banners lead the eye to it.</summary>
    public static void Flank(TargetBody target)
    {
        foreach (var (_, side) in Side.Both)
        {
            var banner = new GameObject("Banner")
            {
                With = [new MeshRenderer(pole.Value, Surfaces.Solid())],
                Children =
                [
                    new GameObject("Cloth")
                    {
                        At = new(0, LaneBanner.Top, 0),
                        With = [new MeshRenderer(cloth.Value, Surfaces.Solid()), new InTheWind { Phase = side }],
                    },
                ],
            };
            // As a child of the target the banner moves with it. The pose in the world isn't kept,
            // because the local position set next is the one that counts.
            banner.Transform.SetParent(target.Transform, keepWorldPose: false);
            // The target's origin is GoldHeight above the ground, so the same height downwards
            // puts the foot of the pole on the lawn. Positive z is behind the face.
            banner.Transform.LocalPosition = new(side * BannerX, -TargetStand.GoldHeight, BannerZ);
        }
    }

    /// <summary>Follows the target on the screen.</summary>
    public static GameObject DistanceLabel(TargetBody target)
    {
        // A child that Body makes 1.05 m above the middle, which is clear of the boss with its
        // radius of 0.70.
        var top = target.GameObject.NeedChild("TopPoint").Transform;
        var text = new Text
        {
            FontSize = 22, Weight = 800, Wraps = false, Alignment = Alignment.LowerCenter, IsHitTarget = false,
        };
        // The pivot is in the middle of the lower edge, so the label stands on the point it
        // follows and grows upwards.
        return new GameObject("TargetDistanceLabel", new RectTransform { Pivot = new(0.5f, 0), SizeDelta = new(120, 30) })
        {
            With =
            [
                text, new Outline { Color = Ink, Width = 2 },
                new TargetDistanceLabel { text = text, targetBody = target, followTarget = top },
            ],
        };
    }

    /// <summary>The frame on the screen in which the target is seen from near.</summary>
    public static GameObject CloseUp(TargetBody target)
    {
        // The texture that the target's own camera draws into; the window below only shows it, and
        // no second camera is needed.
        var seen = target.cameraForTargetView.Need<Camera>().Target;
        var caption = new CloseUpCaption();
        // With the caption the view is 300 high. The window leaves 52 below and 8 above, and 8 at
        // either side of 256, so it is 240 by 240: square like the texture, and half its 480
        // pixels. Whoever changes a size here must keep the window square, or the target looks
        // oval.
        var view = new GameObject("TargetView", RectTransform.Standing(Alignment.LowerLeft, 256, 244 + CaptionHeight, 48, 36))
        {
            With = [new TargetView { Caption = caption }],
            Children =
            [
                new GameObject("Window", RectTransform.Filling(new Edges(8, CaptionHeight - 4, 8, 8)))
                {
                    With = [new RawImage { Texture = seen, IsHitTarget = false }],
                },
                // Closed below, where the caption stands; what is square hides the upper corners of that part.
                Frame(RectTransform.Filling(), 22, lineWidth: 12),
                Frame(AtFoot(0, CaptionHeight), 22), Frame(AtFoot(22, CaptionHeight - 22), 0),
            ],
        };
        // Raised only now, as it needs the transform of the finished view. It is the same caption
        // that TargetView already holds.
        caption.Element.Raise(view.Transform, new Surround(Theme.Night));
        return view;
    }

    /// <summary>
    /// A strip across the whole width of its parent: the anchors span the lower edge, and a width
    /// of 0 adds nothing to that. AtFoot(22, 34) covers the heights from 22 to 56.
    /// </summary>
    private static RectTransform AtFoot(float above, float height) => new()
    {
        AnchorMin = default, AnchorMax = new(1, 0), Pivot = new(0.5f, 0),
        AnchoredPosition = new(0, above), SizeDelta = new(0, height),
    };

    private static GameObject Frame(RectTransform at, float radius, float lineWidth = 0) => new("Frame", at)
    {
        With = [new Box { Color = Ink, Radius = radius, LineWidth = lineWidth, IsHitTarget = false }],
    };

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
                    // The mask has every bit set but one, so this camera sees all layers except
                    // the one kept for the archer's eyes.
                    FieldOfViewDegrees = CloseUpDegrees, Far = CloseUpReach,
                    Target = new CameraTexture(CloseUpPixels, CloseUpPixels),
                    LayerMask = ~(1 << ArcherRig.OnlyForArcher),
                },
            ],
        };
        // The turn by -90 degrees undoes the 90 of "GameArea", so the face looks to the archer
        // while the parent's x axis serves as the distance.
        return new GameObject("TargetBody")
        {
            At = new(0, TargetStand.GoldHeight, 0),
            Turned = new(0, -90, 0),
            Layer = GameLayers.Target,
            With =
            [
                new MeshCollider { Mesh = boss.Value },
                new TargetBody { cameraForTargetView = closeUp, Stand = easel.Transform },
            ],
            Children =
            [
                easel, closeUp, Celebration(),
                new GameObject("CenterPoint"),
                new GameObject("SidePoint") { At = new(TargetStand.FaceRadius, 0, 0) },
                new GameObject("TopPoint") { At = new(0, 1.05f, 0) },
                new GameObject("RedCircle") { IsSwitchedOn = false, With = [Mark(aimedPoint.Value)] },
            ],
        };
    }

    /// <summary>What bursts around the target for a good arrow.</summary>
    private static GameObject Celebration()
    {
        // The bursts are listed twice below: as children, to stand and move with the target, and
        // in Celebration, which needs to reach them. Burst leaves them switched off, so building
        // the target sets nothing off.
        GameObject ring = Burst("GoldRing", default, Effects.GoldRing()), ten = Burst("TenRing", default, Effects.GoldRing(2));
        GameObject left = Burst("Confetti", new(-1, -1, 0.1f), Effects.Confetti());
        GameObject right = Burst("Confetti", new(1, -1, 0.1f), Effects.Confetti());
        return new GameObject("Celebration")
        {
            With = [new Celebration { Rings = [ring, ten], Confetti = [left, right] }],
            Children = [ring, ten, left, right],
        };
    }

    private static GameObject Burst(string name, Vector3 at, Particles particles)
        => new(name) { At = at, IsSwitchedOn = false, With = [particles] };

    private static MeshRenderer Mark(Mesh mesh) => new(mesh, Surfaces.Solid()) { CastsShadow = false };

    private static Mesh Ring(float inner, float outer, Tint color)
    {
        var mesh = new MeshBuilder { Glow = 0.1f };
        // An inner radius of 0 makes a full disc, as for the boss. The direction is -Z, the side
        // on which archer and close-up camera stand.
        mesh.Ring(default, -Vector3.UnitZ, Vector3.UnitX, inner, outer, 40, color);
        return mesh.ToMesh();
    }
}
