using System.Collections.Immutable;
using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>Scatters plants over a ring around the player, always in the same way.</summary>
internal sealed class Planting
{
    public required float From { get; init; }
    public required float To { get; init; }
    public required int Tries { get; init; }
    public required int Seed { get; init; }

    /// <summary>How likely something grows here: 0 = never, 1 = always.</summary>
    public required Func<float, float, float> Chance { get; init; }
    public required Func<float, float, float> Height { get; init; }
    public float Size { get; init; } = 1;

    /// <summary>How much sizes differ, as a share.</summary>
    public float Variety { get; init; } = 0.3f;

    /// <summary>Flowers turn to the player; trees stand as they like.</summary>
    public float LargestTurn { get; init; } = MathF.PI;

    public ImmutableArray<Instance> Grow()
    {
        var dice = new Random(Seed);
        var plants = ImmutableArray.CreateBuilder<Instance>();
        for (var i = 0; i < Tries; i++)
        {
            var radius = MathF.Sqrt(float.Lerp(From * From, To * To, dice.NextSingle()));
            var direction = dice.NextSingle() * MathF.Tau;
            float x = radius * MathF.Sin(direction), z = radius * MathF.Cos(direction), chance = dice.NextSingle();
            float scale = Size * (1 + Variety * (dice.NextSingle() * 2 - 1)), turn = (dice.NextSingle() * 2 - 1) * LargestTurn;
            var shade = 0.86f + 0.26f * dice.NextSingle();
            if (chance >= Chance(x, z)) continue;
            // What faces the player faces the middle, whatever side it grows on.
            var yaw = LargestTurn < MathF.PI ? direction + turn : turn;
            plants.Add(new Instance(new(x, Height(x, z), z), scale, yaw, shade, turn * 3));
        }
        return plants.DrainToImmutable();
    }
}
