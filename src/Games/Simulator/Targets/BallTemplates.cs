/*
 * Builds the ball targets and the pieces they burst into. The meshes are made on first use and
 * then shared, while each Build method returns new game objects. Prepare makes the meshes ahead of
 * time, so that the first ball needn't wait for the cutting. The whole ball and the broken one use
 * the same hoop mesh.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>The balls in their steel hoops, and what they burst into.</summary>
internal static class BallTemplates
{
    private const float SmallSize = 0.45f, BarHeight = 0.72f, PieceRadius = 0.09f;
    private const int Pieces = 11;

    private static readonly Lazy<Mesh> ball = new(static () => TrainingBall.Ball().ToMesh());
    private static readonly Lazy<Mesh> hoop = new(static () => TrainingBall.Hoop().ToMesh());

    // Always the same ones, so they are cut once.
    private static readonly Lazy<(Mesh Mesh, Vector3 At)[]> pieces = new(static () =>
    [
        .. Shards.Split(ball.Value, new(0, 0, -TrainingBall.Radius), Pieces, new Dice(6), new Inside("#D8D8D8")).Select(Centred),
    ]);

    /// <summary>
    /// The pieces are cut from the ball, so reading them makes the ball too. A Lazy made this way
    /// lets one thread build the value while others wait, so this may run on a worker thread.
    /// </summary>
    public static void Prepare() => _ = (hoop.Value, pieces.Value);

    public static GameObject BuildSphere() => Build("SphereTarget", 1);

    public static GameObject BuildSmallSphere() => Build("SmallSphereTarget", SmallSize);

    public static GameObject BuildBroken()
    {
        // One material for all shards, also handed to BaseBroken, so a single change of colour
        // reaches them all. The hoop has another surface and keeps its look, but flies off as one
        // more body.
        var skin = Surfaces.Living(new(1), 0);
        var bodies = pieces.Value.Select(piece => Piece(piece.Mesh, skin, piece.At, new SphereCollider { Radius = PieceRadius }))
            .Append(Piece(hoop.Value, Surfaces.Solid(), default, new BoxCollider { Size = new(0.9f, 0.9f, 0.05f) }))
            .ToArray();
        return new GameObject("Broken")
        {
            With = [new BaseBroken { Skin = skin, Pieces = [.. bodies.Select(static body => body.Need<Body>())] }],
            Children = bodies,
        };
    }

    private static GameObject Build(string name, float size)
    {
        var renderer = new MeshRenderer(ball.Value, Surfaces.Living(new(1), 0));
        // Made before the tree, because the target on the root needs references to parts that hang
        // on its children.
        var (swing, bar) = (new Swing(), new HealthBar());
        return new GameObject(name)
        {
            Layer = GameLayers.ShotTarget, Scaled = new(size),
            With = [new SphereCollider(), new SphereShotTarget { meshRenderer = renderer, healthBar = bar, Swing = swing }],
            Children =
            [
                new GameObject("Body")
                {
                    With = [renderer, swing],
                    Children =
                    [
                        new GameObject("Hoop")
                        {
                            With = [new MeshRenderer(hoop.Value, Surfaces.Solid()) { CastsShadow = false }],
                        },
                    ],
                },
                new GameObject("Health") { At = new(0, BarHeight, 0), With = [bar] },
            ],
        };
    }

    /// <summary>
    /// Moves a shard's middle to its origin, so that it turns about itself, and returns the old
    /// middle as its place. With the middle at x = 0.2, a vertex at 0.3 moves to 0.1, and the place
    /// brings it back to 0.3. The mesh is changed in place, so its bounds must be measured again.
    /// </summary>
    private static (Mesh Mesh, Vector3 At) Centred(Mesh shard)
    {
        var middle = shard.Bounds.Centre;
        foreach (ref var vertex in shard.Vertices.AsSpan()) vertex.Position -= middle;
        shard.MeasureBounds();
        return (shard, middle);
    }

    private static GameObject Piece(Mesh mesh, Material skin, Vector3 at, Collider shape) => new("Piece")
    {
        At = at, With = [new MeshRenderer(mesh, skin) { CastsShadow = false }, shape, new Body { AngularDrag = 0.4f }],
    };
}
