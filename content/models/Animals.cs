using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Models;

/// <summary>The three animals, sculpted once and shared by all of their kind.</summary>
public static class Animals
{
    private static readonly Lazy<Creature> rabbit = Rabbit(RabbitCoat.Hazel), greyRabbit = Rabbit(RabbitCoat.Slate),
        blackRabbit = Rabbit(RabbitCoat.Soot), wolf = new(() => new(Models.Wolf.Sculpt)),
        pheasant = new(() => new(Models.Pheasant.Sculpt));

    /// <summary>In their three coats, the weakest first.</summary>
    public static IReadOnlyList<Creature> Rabbits => [rabbit.Value, greyRabbit.Value, blackRabbit.Value];

    /// <summary>Models all of them; worth calling early from another thread.</summary>
    public static void Prepare()
        => Parallel.ForEach([rabbit, greyRabbit, blackRabbit, wolf, pheasant], static creature => _ = creature.Value);

    public static CreatureRenderer Rabbit() => Rabbit(coat: 0);
    public static CreatureRenderer Rabbit(int coat) => new(Rabbits[coat], Surfaces.Living(new(9, 30), 0.22f));
    public static CreatureRenderer Wolf() => new(wolf.Value, Surfaces.Living(new(3.2f, 11), 0.30f));
    public static CreatureRenderer Pheasant() => new(pheasant.Value, Surfaces.Living(new(9, 9), 0.10f));

    private static Lazy<Creature> Rabbit(RabbitCoat coat) => new(() => new(coarseness => Models.Rabbit.Sculpt(coarseness, coat)));
}
