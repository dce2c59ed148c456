using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What is left of a target: pieces that fly apart, lie on the floor for a moment, and dwindle.</summary>
public sealed class BaseBroken : Component
{
    private const float LeastSpeed = 2.2f, MostSpeed = 6, Spin = 14;

    // Whoever is quick would soon stand before a heap.
    private const float WholeSeconds = 1.8f, DwindleSeconds = 0.4f;

    // The bullet takes them along.
    private static readonly Vector3 shove = new(0, 1.4f, 2.6f);

    // It flashes when it is hit, and then grows dull: whoever looks for the next target must not take a piece for one.
    private const float FlashSeconds = 0.03f, DullSeconds = 0.6f;

    private static readonly Color dull = "#31474B";

    private Color color;
    private float age;

    /// <summary>Of all pieces that have the colour of the target; null: none has.</summary>
    public Material? Skin { get; init; }

    public Body[] Pieces { get; init; } = [];

    /// <summary>null: somebody else clears it away</summary>
    public float? EndsAfterSeconds { get; init; }

    public void Burst(Color color)
    {
        this.color = color;
        Skin?.Set(Material.ColorName, Color.White);
        foreach (var piece in Pieces)
        {
            var outwards = (piece.Transform.Position - Transform.Position).Unit();
            piece.Velocity = outwards * Stage.Dice.Real(LeastSpeed, MostSpeed) + shove * Stage.Dice.Real(0.4f, 1.2f);
            piece.Spin = Stage.Dice.InUnitSphere() * Spin;
        }
    }

    public void DestroyBrokenObject() => GameObject.Destroy();

    protected override void OnStarted()
    {
        if (EndsAfterSeconds is { } seconds) After(seconds, DestroyBrokenObject);
    }

    protected override void OnFrame()
    {
        if (age is > FlashSeconds and < DullSeconds) Skin?.Set(Material.ColorName, Color.Lerp(color, dull, age / DullSeconds));
        age += Clock.FrameSeconds;
        if (Pieces.Length == 0 || age < WholeSeconds) return;
        var size = 1 - Noise.Ease(MathF.Min((age - WholeSeconds) / DwindleSeconds, 1));
        foreach (var piece in Pieces) piece.Transform.LocalScale = new Vector3(size);
        if (size <= 0) GameObject.IsSwitchedOn = false;
    }
}
