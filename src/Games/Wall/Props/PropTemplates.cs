/*
 * Assembles the props from meshes, colliders, voices and effects, and wires each component to the
 * parts it drives. Prepare builds the meshes ahead of time, AddTo registers the builders of what
 * is made during play (balloons and darts), and BuildField makes what stands there from the start:
 * the barrels, the ice and the turret. Meshes and the surface material are shared, while objects,
 * renderers and effects are made anew for each prop.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Wall.Waves;
using static Fletchwise.Content.Places.CanyonPlace;
using BalloonModel = Fletchwise.Content.Models.Balloon;

namespace Fletchwise.Games.Wall.Props;

/// <summary>What stands on the field and rises over it, and where.</summary>
internal static class PropTemplates
{
    /// <summary>
    /// Colliders and child positions below are written in the units of the unscaled model. A
    /// barrel's radius of 0.46 becomes 0.46 × 4.2 = 1.93 on the field, a balloon's 0.27 becomes
    /// 0.27 × 7 = 1.89.
    /// </summary>
    private const float Size = 4.2f, BalloonSize = 7, DartSize = 2.4f, Quiet = 0.5f;

    private static readonly Vector3[] barrels =
        [At(-13, 0, 27), At(12, 0, 33), At(-22, 0, 46), At(20, 0, 52), At(-6, 0, 58), At(9, 0, 68)];

    private static readonly Vector3 ice = At(-25, 0, 38), turret = At(27, 0, 41);

    // The third is red: such are left by monsters.
    private static readonly Tint[] colours = ["#FFC93C", "#38B6FF", "#FF4B4B", "#5BD06B", "#FF7AC6", "#FF8A2B"];

    /// <summary>
    /// Each mesh is built at the first reading of Value and then kept. If a build throws, Lazy
    /// keeps the exception and throws it again at each later reading.
    /// </summary>
    private static readonly Lazy<Mesh> barrelMesh = Model(PowderBarrel.Build), boardMesh = Model(PowderBarrel.Board),
        hoopMesh = Model(PowderBarrel.Hoop), iceMesh = Model(IceCrystal.Build),
        footMesh = Model(DartTurret.Foot), headMesh = Model(DartTurret.Head), dartMesh = Model(DartTurret.Dart);

    /// <summary>
    /// Must stay below colours: static fields are set in the order of the text, and ConvertAll
    /// would throw on an array that is still null. Mesh and colour share an index, so
    /// BalloonPool.Kinds may not exceed the number of colours.
    /// </summary>
    private static readonly Lazy<Mesh>[] balloonMeshes =
        Array.ConvertAll(colours, static colour => Model(() => BalloonModel.Build(colour)));

    private static readonly Material surface = Surfaces.Solid(2, 0.1f);

    /// <summary>
    /// The builders work without this call too, but then the first object of a kind pays for its
    /// mesh in the middle of play.
    /// </summary>
    public static void Prepare()
    {
        // Reading Value is what builds the mesh, and the result itself isn't needed. A new mesh
        // field has to be added to this list by hand.
        foreach (var mesh in (Lazy<Mesh>[])
            [barrelMesh, boardMesh, hoopMesh, iceMesh, footMesh, headMesh, dartMesh, .. balloonMeshes])
            _ = mesh.Value;
    }

    public static void AddTo(TemplateSet templates)
    {
        for (var i = 0; i < BalloonPool.Kinds; i++)
        {
            // The builder runs later, and a for loop has just one i for all its rounds. Without
            // this copy each builder would see the final value, BalloonPool.Kinds, and not its own
            // number.
            var kind = i;
            // Paths count from one, the arrays from zero: the red balloon has index 2 and is
            // registered under PathOf(3).
            templates.Add(BalloonPool.PathOf(kind + 1), () => BuildBalloon(kind));
        }

        // Turret.Shoot asks for a dart by this same constant, so the two can't drift apart.
        templates.Add(Turret.DartTemplate, BuildDart);
    }

    /// <summary>The turret is the last: no balloon rises before it.</summary>
    public static GameObject BuildField() => new("BarrelTrans")
    {
        Children = [.. barrels.Select(BuildBarrel), BuildIce(), BuildTurret()],
    };

    private static Lazy<Mesh> Model(Func<MeshBuilder> build) => new(() => build().ToMesh());

    /// <summary>
    /// Skin and blast are siblings on purpose: Barrel swells the skin's transform as it blows up,
    /// and a blast hung below it would swell along.
    /// </summary>
    private static GameObject BuildBarrel(Vector3 at)
    {
        var shell = new CapsuleCollider { Centre = new(0, 0.5f, 0), Radius = 0.46f, Height = 1.1f };
        var voice = new SoundSource { Volume = Quiet };
        var skin = new MeshRenderer(barrelMesh.Value, surface);
        // The pieces are new objects for each barrel, since a Wreck moves and shrinks its own;
        // only their meshes are shared.
        var blast = PropEffects.Blast(Size, [.. PiecesOfBarrel()]);
        var fuse = PropEffects.Fuse(new(0.09f, PowderBarrel.FuseHeight, 0.03f));
        return new GameObject("Barrel")
        {
            Layer = GameLayers.Barrel, At = at, Scaled = new(Size),
            With = [shell, voice, new Barrel { Voice = voice, Skin = skin, Shell = shell, Blast = blast.Transform }],
            Children = [new GameObject("Skin") { With = [skin], Children = [fuse] }, blast],
        };
    }

    /// <summary>
    /// Runs only when it is enumerated, and makes new objects each time.
    /// </summary>
    private static IEnumerable<GameObject> PiecesOfBarrel()
    {
        foreach (var (place, degrees) in PowderBarrel.BoardPlaces())
            yield return new("Board")
            {
                At = place, Turned = new(0, degrees, 0), With = [new MeshRenderer(boardMesh.Value, surface)],
            };
        foreach (var height in (float[])[0.2f, 0.8f])
            yield return new("Hoop") { At = new(0, height, 0), With = [new MeshRenderer(hoopMesh.Value, surface)] };
    }

    private static GameObject BuildIce()
    {
        // Ice shrinks this object alone while it waits, so the sparkle and the cold are hung
        // beside it and keep their size.
        var crystal = new GameObject("Crystal") { With = [new MeshRenderer(iceMesh.Value, Surfaces.Living(new(1), 0))] };
        var revolve = PropEffects.Sparkle("revolve", new(0, 0.8f, 0), "#E6FBFF", "#9ADCFF");
        var cold = PropEffects.Cold();
        var voice = new SoundSource { Volume = Quiet };
        return new GameObject("Ice")
        {
            Layer = GameLayers.StageProperty, At = ice, Scaled = new(Size),
            With =
            [
                new CapsuleCollider { Centre = new(0, 0.55f, 0), Radius = 0.48f, Height = 1.35f }, voice,
                new Ice { Voice = voice, Crystal = crystal.Transform, Revolve = revolve.Transform, Burst = cold.Transform },
            ],
            Children = [crystal, revolve, cold],
        };
    }

    private static GameObject BuildTurret()
    {
        // The chain is Neck, head, rail, flash. The neck holds the height, so Turret can turn the
        // head and push it back along its own Z from zero; the rail turns with it, and darts and
        // flash come from where the head points. The sparkle hangs on the turret itself and stays
        // put.
        var flash = PropEffects.Flash();
        var rail = new GameObject("gua_dian") { At = DartTurret.Rail, Children = [flash] };
        var head = new GameObject("pao_che_ani") { With = [new MeshRenderer(headMesh.Value, surface)], Children = [rail] };
        var ready = PropEffects.Sparkle("Ready", new(0, 1.1f, 0), "#FFE9A0", "#FFC42E");
        var voice = new SoundSource { Volume = Quiet };
        return new GameObject("Turret")
        {
            Layer = GameLayers.StageProperty, At = turret, Turned = new(0, 270, 0), Scaled = new(Size),
            With =
            [
                new CapsuleCollider { Centre = new(0, 0.6f, 0), Radius = 0.56f, Height = 1.5f }, voice,
                new Turret
                {
                    Voice = voice, Head = head.Transform, Rail = rail.Transform, Ready = ready.Transform,
                    Flash = flash.Transform,
                },
            ],
            Children =
            [
                new GameObject("Foot") { With = [new MeshRenderer(footMesh.Value, surface)] },
                new GameObject("Neck") { At = new(0, DartTurret.HeadHeight, 0), Children = [head] }, ready,
            ],
        };
    }

    private static GameObject BuildDart()
    {
        // The dart has no collider: it finds its monster by position. Only the child with the
        // shaft is scaled, so trail and impact keep their own measures, and the shaft can be
        // hidden while those two remain.
        var (voice, shaft) = (new SoundSource(), new MeshRenderer(dartMesh.Value, surface));
        var trail = new Trail { HalfWidthMeters = 0.6f, Seconds = 0.5f, Color = "#7FF8E8" };
        var impact = PropEffects.Impact();
        return new GameObject("dart")
        {
            With = [voice, trail, new Dart { Voice = voice, Shaft = shaft, Trail = trail, Impact = impact.Transform }],
            Children = [new GameObject("fei_biao") { Scaled = new(DartSize), With = [shaft] }, impact],
        };
    }

    /// <summary>
    /// The kind counts from zero and picks both mesh and colour, so the scraps of the burst match
    /// the skin.
    /// </summary>
    private static GameObject BuildBalloon(int kind)
    {
        // Centre and radius are equal, so the sphere's lowest point is the object's origin;
        // PropEffects.Burst sits at the same 0.27, in the middle of the shell.
        var shell = new SphereCollider { Centre = new(0, 0.27f, 0), Radius = 0.27f };
        var skin = new MeshRenderer(balloonMeshes[kind].Value, surface);
        var burst = PropEffects.Burst(colours[kind]);
        var voice = new SoundSource { Volume = Quiet };
        return new GameObject("Balloon")
        {
            Layer = GameLayers.StageProperty, Scaled = new(BalloonSize),
            With = [shell, voice, new Balloon { Voice = voice, Skin = skin, Shell = shell, Burst = burst.Transform }],
            Children = [new GameObject("Skin") { With = [skin] }, burst],
        };
    }
}
