using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Scenes;
using Gait = Fletchwise.Content.Models.Pheasant;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a pheasant of the hunt is made of.</summary>
internal static class YejiBody
{
    public static GameObject Build(Ground flyPlane) => new("Yeji")
    {
        IsSwitchedOn = false,
        Scaled = new(Gait.PlayScale),
        With =
        [
            new StateMachine { Layers = [YejiStates.Graph, YejiStates.Mirrored] },
            new Agent { Ground = flyPlane, Speed = 5, Acceleration = 7, Radius = 0.4f },
            new Yeji(),
        ],
        Children = [new GameObject("Body") { With = [Content.Models.Animals.Pheasant()], Children = Zones() }],
    };

    /// <summary>Wider than the feathers: a hand trembles, and an arrow that brushes them should count.</summary>
    private static GameObject[] Zones() =>
    [
        HitZone.Make("Head", "head", new(0, 0.372f, 0.145f), new(0, 0.388f, 0.185f), 0.048f),
        HitZone.Make("Head", "neck", new(0, 0.290f, 0.110f), new(0, 0.350f, 0.135f), 0.042f),
        HitZone.Make("Body", "body", new(0, 0.212f, -0.080f), new(0, 0.225f, 0.080f), 0.126f),
        .. Wing("L", -1), .. Wing("R", 1),
        HitZone.Make("Leg", "legL", new(-0.036f, 0.140f, -0.006f), new(-0.035f, 0.030f, -0.005f), 0.022f),
        HitZone.Make("Leg", "legR", new(0.036f, 0.140f, -0.006f), new(0.035f, 0.030f, -0.005f), 0.022f),
        // Thin and short: what stops there hurts nothing.
        HitZone.Make("Tail", "tail", new(0, 0.232f, -0.240f), new(0, 0.228f, -0.440f), 0.016f),
    ];

    /// <summary>Balls along it: folded, they lie in the shoulder.</summary>
    private static GameObject[] Wing(string side, int x) =>
    [
        HitZone.Make("Wing", "wing" + side, new(x * 0.100f, 0.264f, 0), 0.064f),
        HitZone.Make("Wing", "wing" + side, new(x * 0.195f, 0.264f, 0.005f), 0.064f),
        HitZone.Make("Wing", "hand" + side, new(x * 0.280f, 0.266f, 0.010f), 0.064f),
        HitZone.Make("Wing", "hand" + side, new(x * 0.365f, 0.270f, 0.010f), 0.064f),
    ];
}
