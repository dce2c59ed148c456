using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Models;

/// <summary>The three animals, sculpted once and shared by all of their kind.</summary>
public static class Animals
{
    // Beyond ten metres nobody sees the difference, and it is half the work.
    private const float Coarse = 1.5f;

    private static readonly Lazy<Creature> rabbit = new(() => new(Models.Rabbit.Sculpt())),
        farRabbit = new(() => new(Models.Rabbit.Sculpt(Coarse))),
        wolf = new(() => new(Models.Wolf.Sculpt())), farWolf = new(() => new(Models.Wolf.Sculpt(Coarse))),
        pheasant = new(() => new(Models.Pheasant.Sculpt())), farPheasant = new(() => new(Models.Pheasant.Sculpt(Coarse)));

    /// <summary>Models all of them; worth calling early from another thread.</summary>
    public static void Prepare() =>
        Parallel.ForEach([rabbit, farRabbit, wolf, farWolf, pheasant, farPheasant], creature => _ = creature.Value);

    public static CreatureRenderer Rabbit(bool isFar = false) =>
        new((isFar ? farRabbit : rabbit).Value, Surfaces.Living(new(9, 30), 0.22f));
    public static CreatureRenderer Wolf(bool isFar = false) =>
        new((isFar ? farWolf : wolf).Value, Surfaces.Living(new(3.2f, 11), 0.30f));
    public static CreatureRenderer Pheasant(bool isFar = false) =>
        new((isFar ? farPheasant : pheasant).Value, Surfaces.Living(new(9, 9), 0.10f));
}
