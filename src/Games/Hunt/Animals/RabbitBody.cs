using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Gait = Fletchwise.Content.Models.Rabbit;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a rabbit of the hunt is made of.</summary>
internal static class RabbitBody
{
    /// <summary>The way of one second of hopping.</summary>
    public const float HopMeters = 0.9f * Gait.PlayScale;

    // In the order in which the game calls them.
    private static readonly Motion[] motions =
    [
        new("eat", 5.5f) { Bend = Gait.Eat },
        new("rest", 4) { Bend = Gait.Idle },
        new("die", 0.6f) { Bend = Gait.Die },
        new("rest", 4) { Bend = Gait.Idle },
        new("idle", 4) { Bend = Gait.Idle },
        new("listen", 4) { Bend = Gait.Listen },
        new("wash", 4) { Bend = Gait.Wash },
        new("jump", 1) { Bend = Gait.Hop },
        new("die", 0.6f) { Bend = Gait.DieOnRight },
    ];

    public static GameObject Build(Ground ground)
    {
        var body = Content.Models.Animals.Rabbit();
        var rabbit = new Rabbit { coats = Content.Models.Animals.Rabbits, materials = [body.Material, Fur(0.26f), Fur(0.42f)] };
        var agent = new Agent { Ground = ground, Speed = 2.6f, Acceleration = 9, Radius = 0.3f };
        return WalkerBody.Build(rabbit, Gait.PlayScale, motions, agent, body, Zones());

        // On dark fur the same hair is seen less.
        Material Fur(float grainStrength)
        {
            var fur = new Material(body.Material);
            fur.Set("_Grain", fur.GetVector("_Grain") with { Z = grainStrength });
            return fur;
        }
    }

    /// <summary>Wider than the fur: a hand trembles, and an arrow that brushes it should count.</summary>
    private static GameObject[] Zones() =>
    [
        HitZone.Make("Head", "head", new(0, 0.262f, 0.140f), new(0, 0.250f, 0.195f), 0.072f),
        HitZone.Make("Ear", "earL", new(-0.026f, 0.325f, 0.130f), new(-0.044f, 0.455f, 0.098f), 0.026f),
        HitZone.Make("Ear", "earR", new(0.026f, 0.325f, 0.130f), new(0.044f, 0.455f, 0.098f), 0.026f),
        HitZone.Make("Body", "hips", new(0, 0.150f, -0.110f), new(0, 0.150f, -0.030f), 0.118f),
        HitZone.Make("Body", "chest", new(0, 0.150f, 0), new(0, 0.175f, 0.080f), 0.100f),
        HitZone.Make("Leg", "footL", new(-0.074f, 0.030f, -0.135f), new(-0.078f, 0.026f, 0.010f), 0.032f),
        HitZone.Make("Leg", "footR", new(0.074f, 0.030f, -0.135f), new(0.078f, 0.026f, 0.010f), 0.032f),
        HitZone.Make("Leg", "armL", new(-0.038f, 0.110f, 0.088f), new(-0.038f, 0.020f, 0.115f), 0.030f),
        HitZone.Make("Leg", "armR", new(0.038f, 0.110f, 0.088f), new(0.038f, 0.020f, 0.115f), 0.030f),
        // Smaller than it looks: a rabbit that runs away shows little else, and every shot would hit its tail alone.
        HitZone.Make("Tail", "tail", new(0, 0.200f, -0.220f), 0.026f),
    ];
}
