/*
 * Throws the pieces of a burst fruit outwards and moves each one by its own sums until it reaches
 * the sea or its three seconds are over. PostSplit makes one object per mesh and calls Fly at
 * once, since OnFrame steps the values that Fly sets. The state is the place of the piece's
 * middle; Stand turns it into the object's transform. Only a piece that ends by falling, in Fall,
 * can leave a Spot.
 */
using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>A piece of a burst fruit: it flies apart from the others, and colours the sea where it falls.</summary>
public sealed class PostSplitBehaviour : Component
{
    private const float LeastImpulse = 2, MostImpulse = 4, Seconds = 3, ShrinkSeconds = 0.4f, LeastSpin = 200, MostSpin = 500;

    private const float JuiceSeconds = 4, JuiceMeters = 1.15f;

    private Vector3 middle, place, velocity, axis;
    private float size, spin, age;

    private PostSplitBehaviour() { }

    public required Color Juice { get; init; }

    /// <param name="PostSplitMat">of their fresh flesh</param>
    public static void PostSplit(IReadOnlyList<Mesh> pieces, Material PostSplitMat, Color juice, Transform fruit)
    {
        foreach (var piece in pieces)
        {
            var part = new PostSplitBehaviour { Juice = juice };
            _ = new GameObject("Piece") { With = [new MeshRenderer(piece, PostSplitMat) { CastsShadow = false }, part] };
            part.Fly(piece.Bounds.Centre, fruit);
        }
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        if ((age += seconds) >= Seconds)
        {
            GameObject.Destroy();
            return;
        }

        // Speed changes before place, so the step already uses the new speed; in 0.1 s it loses
        // 2.45 m/s.
        velocity.Y -= GamingManager.Gravity * seconds;
        place += velocity * seconds;
        if (place.Y < BayPlace.SeaLevel)
        {
            Fall();
            return;
        }

        Transform.Rotation = Quaternion.Normalize(Rotation.Turn(axis, spin * seconds) * Transform.Rotation);
        Stand();
    }

    private void Fall()
    {
        // Only water takes colour: where the ground rises above the sea, the piece goes without a
        // spot.
        if (BayPlace.HeightAt(place.X, place.Z) <= BayPlace.SeaLevel)
            Spot.Leave(place with { Y = BayPlace.SeaLevel }, Vector3.UnitY, Juice.WithAlpha(0.8f),
                MathF.Sqrt(size) * JuiceMeters, JuiceSeconds, isWet: true);
        GameObject.Destroy();
    }

    private void Fly(Vector3 centre, Transform fruit)
    {
        (middle, size, place) = (centre, fruit.LocalScale.X, fruit.ToWorld(centre));
        var dice = Stage.Dice;
        Transform.Rotation = fruit.Rotation;
        // Away from the middle, a little by chance, and up: the larger the fruit, the farther.
        var way = (place - fruit.Position).Unit() + dice.InUnitSphere() * 0.6f + new Vector3(0, 0.5f, 0);
        // By the root of the size: a fruit of scale 4 throws its pieces twice as fast as one of
        // scale 1.
        velocity = way * dice.Real(LeastImpulse, MostImpulse) * MathF.Sqrt(size);
        axis = dice.Turn().Times(Vector3.UnitY);
        spin = dice.Real(LeastSpin, MostSpin);
        Stand();
    }

    /// <summary>It turns about its own middle, not about that of the fruit.</summary>
    private void Stand()
    {
        // Full size until 0.4 s before the end: at age 2.8 the factor is 0.2 / 0.4 = 0.5. The
        // floor keeps the scale above zero.
        var scale = size * Math.Clamp((Seconds - age) / ShrinkSeconds, 0.01f, 1);
        Transform.LocalScale = new Vector3(scale);
        Transform.Position = place - Transform.Rotation.Times(middle * scale);
    }
}
