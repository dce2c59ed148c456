using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What is left of a target: pieces that fly apart and lie on the floor for a while.</summary>
public sealed class BaseBroken : Component
{
    private const float LeastSpeed = 1.2f, MostSpeed = 3.4f, Spin = 9;

    // The bullet takes them along.
    private static readonly Vector3 shove = new(0, 1.1f, 1.6f);

    /// <summary>Of all pieces that have the colour of the target; null: none has.</summary>
    public Material? Skin { get; init; }

    public Body[] Pieces { get; init; } = [];

    /// <summary>null: somebody else clears it away</summary>
    public float? EndsAfterSeconds { get; init; }

    public void Burst(Color color)
    {
        Skin?.Set(Material.ColorName, color);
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
}
