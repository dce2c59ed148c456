using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Content.Models;

/// <summary>
/// The player's bow, arm and nocked arrow as seen from the eye at the origin. The grip sits just below the aim point and the bow
/// leans left, so that the target stays free and the arrow leads to it.
/// </summary>
public sealed class HeldBow : Component
{
    private const int Shapes = 9;
    private const float Size = 0.80f, LeanDegrees = 33.2f;

    private static readonly Vector3 grip = new(-0.030f, -0.190f, 1), wrist = new(-0.030f, -0.026f, -0.085f),
        elbow = new(-0.15f, -0.17f, -0.34f);
    private static readonly Lazy<Meshes> meshes = new(() => new Meshes());

    private ShapeRenderer? bow;
    private GameObject? arrow;
    private float shown = float.NaN;

    /// <summary>From 0, the string at rest, to 1, full draw.</summary>
    public float Draw
    {
        get => bow?.Shape ?? 0;
        set
        {
            // A bow that is held, or a game that rests, asks for the same in each frame.
            if (bow is null || arrow is null || value == shown) return;
            bow.Shape = shown = value;
            arrow.Transform.LocalPosition = new(
                BowModel.ArrowAside, BowModel.ArrowAbove, BowModel.NockAt(value).Z + ArrowModel.Length);
        }
    }

    public bool HasArrow
    {
        set { if (arrow is not null) arrow.IsSwitchedOn = value; }
    }

    /// <summary>Models all parts; worth calling early from another thread.</summary>
    public static void Prepare() => _ = meshes.Value;

    public static GameObject Build()
    {
        var parts = meshes.Value;
        var wood = Surfaces.Solid();
        var bow = new ShapeRenderer(parts.Bow, wood) { CastsShadow = false };
        var arrow = Part("Arrow", new MeshRenderer(parts.Arrow, wood));
        var held = new HeldBow { bow = bow, arrow = arrow };
        var turned = new GameObject("Bow")
        {
            Turned = new(0, 0, LeanDegrees),
            Scaled = new(Size),
            With = [bow],
            Children = [Part("Hand", new MeshRenderer(parts.Hand, Surfaces.Solid(6, 0.10f))), arrow],
        };
        var sleeve = Part("Sleeve", new MeshRenderer(parts.Sleeve, Surfaces.Solid(6, 0.12f)));
        sleeve.Transform.LocalPosition = turned.Transform.ToWorld(wrist);
        held.Draw = 0;
        return new GameObject("HeldBow") { At = grip, With = [held], Children = [turned, sleeve] };
    }

    private static GameObject Part(string name, MeshRenderer renderer)
    {
        renderer.CastsShadow = false;
        return new GameObject(name) { With = [renderer] };
    }

    private sealed class Meshes
    {
        public Mesh[] Bow { get; } =
            ParallelEnumerable.Range(0, Shapes).AsOrdered().Select(i => BowModel.Build(i / (Shapes - 1f)).ToMesh()).ToArray();
        public Mesh Hand { get; } = ArmModel.Hand().ToMesh();
        public Mesh Sleeve { get; } = ArmModel.Sleeve(elbow).ToMesh();
        public Mesh Arrow { get; } = ArrowModel.Build(1.2f).ToMesh();
    }
}
