/*
 * Assembles two padded figures, and the fragments and dust of a broken one, from meshes that are
 * built once and then shared. Prepare builds the bodies, paper, post and pads ahead of time;
 * without it, each is built when first asked for. BuildWalker and BuildWaiter take the same path:
 * Body gives skin, glow and bar, Parts gives the shapes that can be hit, and the figure's target
 * component receives references to them. Each call makes new game objects.
 */
using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>The padded figures: those that walk about, and those that stand on a post and want to be hit in order.</summary>
internal static class FigureTemplates
{
    private const float BarHeight = 2.12f, PaperAhead = 0.26f, PaperHeight = 1.27f, PieceMass = 3;

    // Twelve of them walk about at once.
    private const float Coarseness = 1.3f;

    /// <summary>
    /// A Lazy made this way runs its factory once, even if several threads ask at the same time, so
    /// figures of a kind share one Creature.
    /// </summary>
    private static readonly Lazy<Creature> walker = Model("#2FA79B"), waiter = Model("#4A6FD0");
    private static readonly Lazy<Mesh> paper = new(static () => PaperTarget.Build().ToMesh());
    private static readonly Lazy<Mesh> post = new(static () => FigurePost.Build().ToMesh());
    /// <summary>
    /// Ten fragments take these four in turn by i % 4, so the first two colours get three pieces
    /// each and the last two get two.
    /// </summary>
    private static readonly Lazy<Mesh[]> pads =
        new(static () => Array.ConvertAll<Tint, Mesh>(
            ["#F4EBD8", "#2FA79B", "#2B3A42", "#E8DCC0"], static color => Pad(color).ToMesh()));

    public static void Prepare()
    {
        // ForEach returns only when both bodies are there, so nothing is still being sculpted once
        // Prepare is over.
        Parallel.ForEach((Lazy<Creature>[])[walker, waiter], static creature => _ = creature.Value);
        _ = (paper.Value, post.Value, pads.Value);
    }

    public static GameObject BuildWalker()
    {
        // The bar hangs on a child of its own, but the target has to update it too, so the same
        // instance goes to both.
        var (skin, glow, bar) = Body(walker.Value);
        var agent = new Agent { Radius = 0.32f, Acceleration = 5 };
        var states = new StateMachine { Layers = [FigureStates.Graph] };
        // The held paper follows the chest. The falling one starts at the same place but switched
        // off, and leaves the figure by itself once it starts, so both can be children here.
        var (held, falling) = (Paper(isFalling: false), Paper(isFalling: true));
        var parts = Parts();
        return new GameObject("AIHumanoidShotTarget")
        {
            With =
            [
                skin, glow, states, agent,
                new AIHumanoidShotTarget
                {
                    Skin = skin, Glow = glow, healthBar = bar, m_HumanoidParts = Targets(parts), m_NavMeshAgent = agent,
                    m_Animator = states, m_ShieldObj = held, m_ShieldAnimator = falling,
                },
            ],
            Children = [.. parts, held, falling, Bar(bar)],
        };
    }

    public static GameObject BuildWaiter()
    {
        var (skin, glow, bar) = Body(waiter.Value);
        // The figure stretches this in height when it is initialised: standing 1.5 metres above
        // the floor, it sets the Y scale to 1.5.
        var stand = new GameObject("Post") { With = [new MeshRenderer(post.Value, Surfaces.Solid())] };
        // The order below asks for Body twice, and the figure refuses a part that it has already
        // counted. So chest and hips both have to be hit, whichever comes first, and then the
        // head.
        var parts = Parts();
        return new GameObject("MozambiqueHumanoidShotTarget")
        {
            With =
            [
                skin, glow, new StateMachine { Layers = [FigureStates.Graph] },
                new MozambiqueHumanoidShotTarget
                {
                    Skin = skin, Glow = glow, healthBar = bar, m_HumanoidParts = Targets(parts), Post = stand.Transform,
                    m_NeedOrder = [HumanoidPartType.Body, HumanoidPartType.Body, HumanoidPartType.Head],
                },
            ],
            Children = [.. parts, stand, Bar(bar)],
        };
    }

    /// <summary>What flies out of the padding.</summary>
    public static GameObject BuildFragments() => new("Fragments")
    {
        Children = [.. Enumerable.Range(0, 10).Select(static i => new GameObject("Piece")
        {
            With =
            [
                new MeshRenderer(pads.Value[i % pads.Value.Length], Surfaces.Solid()) { CastsShadow = false },
                new SphereCollider { Radius = 0.06f }, new Body { Mass = PieceMass },
            ],
        })],
    };

    /// <summary>Dust, and scraps of paper that sail down.</summary>
    public static GameObject BuildDust()
    {
        var scraps = Effects.Confetti();
        (scraps.Burst, scraps.Colors, scraps.Drift) = (22, ["#FBF7EC", "#F4EBD8", "#EA3138"], new(0, 0.5f, 0));
        return new GameObject("BrokenEffect")
        {
            With = [Effects.Dust("#E9DCC2", 0.3f), scraps, new BaseBroken { EndsAfterSeconds = 3 }],
        };
    }

    /// <summary>
    /// Multiplies whatever coarseness the Creature asks for: 1 becomes 1.3, and 2 becomes 2.6.
    /// Nothing is sculpted until the Lazy is read.
    /// </summary>
    private static Lazy<Creature> Model(Tint cloth)
        => new(() => new Creature(coarseness => TrainingFigure.Sculpt(cloth, coarseness * Coarseness)));

    private static (CreatureRenderer Skin, HitGlow Glow, HealthBar Bar) Body(Creature creature)
    {
        // Renderer and glow must hold the same material, or a flash would not show on the body.
        var cloth = Surfaces.Living(new(6, 9), 0.10f);
        return (new CreatureRenderer(creature, cloth), new HitGlow(cloth), new HealthBar());
    }

    /// <summary>
    /// The head's ball ends at 1.745 + 0.20 = 1.945 metres, so the bar's middle floats 0.175 above
    /// it.
    /// </summary>
    private static GameObject Bar(HealthBar bar) => new("Health") { At = new(0, BarHeight, 0), With = [bar] };

    /// <summary>
    /// Places are in metres from the figure's feet. The three balls overlap, so that no shot slips
    /// between them: hips from 0.75 to 1.15, chest from 1.01 to 1.59, head from 1.545 to 1.945.
    /// Arms count as chest and legs as hips, so a hit on a limb costs the same as one on the trunk.
    /// </summary>
    private static GameObject[] Parts() =>
    [
        Part("Head", HumanoidPartType.Head, ["head"], Ball("head", new(0, 1.745f, 0), 0.20f)),
        Part("Chest", HumanoidPartType.Body, ["chest", "armL", "armR", "foreL", "foreR"], Ball("chest", new(0, 1.30f, 0), 0.29f),
            Limb("armL", new(-0.30f, 1.31f, 0), 0.09f, 0.36f), Limb("armR", new(0.30f, 1.31f, 0), 0.09f, 0.36f)),
        Part("Hips", HumanoidPartType.Body, ["hips", "legL", "legR", "shinL", "shinR"], Ball("hips", new(0, 0.95f, 0), 0.20f),
            Limb("legL", new(-0.115f, 0.70f, 0), 0.11f, 0.50f), Limb("legR", new(0.115f, 0.70f, 0), 0.11f, 0.50f),
            Limb("shinL", new(-0.122f, 0.28f, 0.01f), 0.10f, 0.56f), Limb("shinR", new(0.122f, 0.28f, 0.01f), 0.10f, 0.56f)),
    ];

    private static HumanoidPartShotTarget[] Targets(GameObject[] parts)
        => Array.ConvertAll(parts, static part => part.Need<HumanoidPartShotTarget>());

    /// <summary>
    /// The target sits above its shapes, so several colliders stand for one part. The bones listed
    /// here are those that get stained, and should match the shapes.
    /// </summary>
    private static GameObject Part(string name, HumanoidPartType type, string[] bones, params GameObject[] shapes) => new(name)
    {
        With = [new HumanoidPartShotTarget { PartType = type, Bones = bones }], Children = shapes,
    };

    private static GameObject Ball(string bone, Vector3 at, float radius)
        => Shape(bone, at, new SphereCollider { Radius = radius });

    private static GameObject Limb(string bone, Vector3 at, float radius, float length)
        => Shape(bone, at, new CapsuleCollider { Radius = radius, Height = length });

    /// <summary>
    /// The object starts where its follower is told that it belongs, so both take the same place.
    /// </summary>
    private static GameObject Shape(string bone, Vector3 at, Collider shape) => new(bone)
    {
        Layer = GameLayers.ShotTarget, At = at, With = [shape, new BoneFollower { Bone = bone, Place = at }],
    };

    private static GameObject Paper(bool isFalling)
    {
        var at = new Vector3(0, PaperHeight, PaperAhead);
        return new GameObject(isFalling ? "Falling paper" : "Paper")
        {
            At = at, IsSwitchedOn = !isFalling,
            With =
            [
                new MeshRenderer(paper.Value, Surfaces.Solid()) { CastsShadow = false },
                isFalling ? new FallingPaper() : new BoneFollower { Bone = "chest", Place = at },
            ],
        };
    }

    private static MeshBuilder Pad(Tint color)
    {
        var mesh = new MeshBuilder();
        mesh.Ball(default, new(0.11f, 0.05f, 0.08f), color, 5, 8);
        return mesh;
    }
}
