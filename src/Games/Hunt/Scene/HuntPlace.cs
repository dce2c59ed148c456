using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>The same valley through a year: rabbits in spring, pheasants in autumn, wolves in a winter night.</summary>
internal sealed record HuntPlace(Season Season, Light Light, Color Soil, Func<Soundscape> Sound, Func<Particles> Air)
{
    private const float TreeRadius = 0.5f, TreeHeight = 5;

    private static readonly Vector3 air = new(-2, 5, 14);
    private static readonly float[] boughs = [1.3f, 2.3f];

    // Seen from the hunter; a bird sits before each.
    private static readonly (float Degrees, float Meters)[] perchTrees = [(-10.5f, 17), (14, 20.5f)];

    private static readonly HuntPlace rabbits = new(Season.Spring, HuntingLight.SpringMorning, "#A8C06A", Soundscapes.Meadow,
            static () => Effects.Drifting(QuadShape.Feather, 0.035f, "#FFE3EC", "#F08CB0")),
        pheasants = new(Season.Autumn, HuntingLight.AutumnAfternoon, "#DCC780", Soundscapes.Meadow,
            static () => Effects.Drifting(QuadShape.Feather, 0.05f, "#F4C65A", "#D98A2E", "#FFF0A0")),
        wolves = new(Season.Winter, HuntingLight.WinterNight, "#C6D6F2", Soundscapes.WinterNight,
            static () => Effects.Drifting(QuadShape.Puff, 0.018f, "#FFFFFF"));

    private static readonly Lazy<Mesh> perchTree = new(() => PerchTree.Build(boughs, TreeRadius + 1, Season.Autumn.Oak).ToMesh());

    public bool HasPerchTrees => this == pheasants;

    public static HuntPlace Of(int gameType) => ChallengeGameMode.AnimalOf(gameType) switch
    {
        0 => rabbits,
        1 => pheasants,
        _ => wolves,
    };

    /// <summary>Ends when all of it is modelled.</summary>
    public Task Prepare()
        => Task.WhenAll(MeadowPlace.In(Season).Ready, Task.Run(() => HasPerchTrees ? perchTree.Value : null));

    /// <summary>With what stops arrows in the wood, but without the ground.</summary>
    public GameObject Build()
    {
        var place = MeadowPlace.In(Season).Build("Meadow", Light);
        HuntGround.GrowthOf(place).Transform.SetParent(place.Transform);
        new GameObject("Air") { At = MeadowPlace.Hunter + air, With = [Air()] }.Transform.SetParent(place.Transform);
        return place;
    }

    /// <summary>The trees of the pheasants; where none are hunted only their places are there.</summary>
    public GameObject Perches() => new("TreeAreas")
    {
        With = [new TreeAreaRecorder()],
        Children = [.. perchTrees.Select(tree => Perch(tree.Degrees, tree.Meters))],
    };

    private GameObject Perch(float degrees, float meters)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        // Its size tells how far the tree reaches; what is seen of it keeps its own.
        var size = new Vector3(2 * TreeRadius, TreeHeight, 2 * TreeRadius);
        var tree = new GameObject("TreeArea")
        {
            At = new Vector3(sin, 0, cos) * meters, Turned = new(0, degrees, 0), Scaled = size,
        };
        if (!HasPerchTrees) return tree;
        var model = new GameObject("PerchTree")
        {
            Scaled = Vector3.One / size,
            With = [new MeshRenderer(perchTree.Value, Surfaces.Solid(2, 0.2f)) { IsStill = true }],
            Children = [HuntGround.Trunk()],
        };
        model.Transform.SetParent(tree.Transform, keepWorldPose: false);
        return tree;
    }
}
