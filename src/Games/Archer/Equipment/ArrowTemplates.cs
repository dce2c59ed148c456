using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>What bows and guns shoot. The place of an arrow is its middle; its head carries what is seen.</summary>
public static class ArrowTemplates
{
    private const float HalfLength = 0.85f;

    // So deep it sits in the straw.
    private const float DepthMeters = 0.12f;

    // Larger than life, to be seen from behind at any speed.
    private const float Thickness = 2.4f, Size = 1.5f;

    private static readonly Lazy<Mesh> arrowMesh = new(() => ArrowModel.Build(Thickness).ToMesh());
    private static readonly Lazy<Mesh> bulletMesh = new(() =>
    {
        var mesh = new MeshBuilder { Gloss = 0.7f };
        mesh.Ball(default, new(0.02f, 0.02f, 0.05f), "#E9B765", 6, 8);
        return mesh.ToMesh();
    });

    private static readonly Material wood = Surfaces.Solid(), highlight = Glow();

    public static Template Arrow { get; } = new("Prefabs/Arrow", () => Build(arrowMesh.Value, Size, Eye()));

    public static Template Bullet { get; } = new("Prefabs/Bullet", () => Build(bulletMesh.Value, 1));

    /// <summary>Models both; worth calling early from another thread.</summary>
    public static void Prepare() => _ = (arrowMesh.Value, bulletMesh.Value);

    /// <summary>Lets the colours beneath it be seen.</summary>
    private static Material Glow()
    {
        var glow = new Material("Highlight");
        glow.Set("_LightColor", new Color(1, 0.87f, 0.3f, 0.55f));
        return glow;
    }

    private static GameObject Build(Mesh mesh, float size, params GameObject[] more)
    {
        // It ends well before the camera that rides behind: right at the eye it would be a beam across the sky.
        var trail = new Trail { LongestMeters = 1.6f, HalfWidthMeters = 0.05f, IsGrowing = false };
        var straw = Burst("EF_baodian", Effects.Straw(), Effects.Dust("#F3DFA8", 0.05f));
        var grass = Burst("EF_baodian (1)", Effects.Turf());
        var cyclone = new GameObject("EF_kuosanquan")
        {
            IsSwitchedOn = false,
            Children = [Air("kuosan", 0.03f), Air("kuosan (1)", 0.07f)],
        };
        var body = new GameObject("_hunse_jian")
        {
            At = new(0, 0, DepthMeters),
            Scaled = new(size),
            With =
            [
                new MeshRenderer(mesh, wood) { CastsShadow = false },
                new ArrowLightSick { defaultMats = [wood], lightSickMat = highlight },
            ],
        };
        return new GameObject("Arrow")
        {
            With =
            [
                new ArrowEffects
                {
                    Body = body.Transform, Trail = trail, Cyclone = cyclone, StrawBurst = straw, GrassBurst = grass,
                },
            ],
            Children =
            [
                new GameObject("Head") { At = new(0, 0, HalfLength), Children = [body, cyclone, straw, grass] },
                new GameObject("EF_tuowei") { With = [trail] },
                .. more,
            ],
        };
    }

    /// <summary>Looks over the arrow at what it flies to.</summary>
    private static GameObject Eye() => new("Camera")
    {
        At = new(0, 0.8f, -2.5f),
        Turned = new(10.5f, 0, 0),
        IsSwitchedOn = false,
        With = [new Camera { FieldOfViewDegrees = 46, LayerMask = ~(1 << ArcherRig.OnlyForArcher) }],
    };

    /// <summary>Flies back towards the archer.</summary>
    private static GameObject Burst(string name, params Particles[] particles)
        => new(name) { Turned = new(0, 180, 0), IsSwitchedOn = false, With = particles };

    private static GameObject Air(string name, float size) => new(name)
    {
        With =
        [
            new Particles
            {
                Shape = QuadShape.Ring, Size = size, Colors = [new Color(1, 1, 1, 0.5f)],
                PerSecond = 12, IsLooping = true, LifeSeconds = 0.4f, Scatter = 0, SpreadMeters = 0,
            },
        ],
    };
}
