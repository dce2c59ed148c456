/*
 * Builds the shapes that arrows hit and animals move on or round, apart from the meadow that is
 * seen. Build lays the walking ground, GrowthOf goes through the meadow's plants and gives them
 * crowns and trunks, and Boulder makes a single obstacle. Sizes are those of a plant of scale 1
 * and are multiplied by the scale of each plant.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Hunt.Scene;

/// <summary>What animals walk on or round, and arrows stick in: the ground, trunks, and the boulder.</summary>
internal static class HuntGround
{
    /// <summary>An arrow's camera looks for this name.</summary>
    private const string TreeName = "TreeCollider";

    // No arrow gets farther.
    private const float FarthestMeters = 85, WidestMeters = 40;
    private const float TrunkRadius = 0.22f, TrunkHeight = 5;
    private const float BoulderRadius = 0.45f;

    // An arrow sticks in leaves, too: what flew through them would be looked at from within.
    private static readonly Dictionary<string, (float Height, float Radius)> crowns = new()
    {
        ["Oak"] = (3.4f, 2.1f), ["Birch"] = (3.3f, 1.2f), ["Spruce"] = (1.9f, 1.2f), ["Bushes"] = (0.4f, 0.75f),
    };

    /// <summary>
    /// The ground returned goes to the bodies of rabbits and wolves; pheasants have a plane of
    /// their own.
    /// </summary>
    public static Ground Build()
    {
        ShotBounds.Build(MeadowPlace.Hunter, MeadowPlace.HeightAt);
        var ground = new Ground();
        _ = new GameObject("WalkPlane") { At = MeadowPlace.Hunter, With = [ground] };
        return ground;
    }

    /// <summary>For every tree and bush before the hunter that an arrow may reach.</summary>
    public static GameObject GrowthOf(GameObject meadow)
    {
        // Plants are matched by the name of their copies, so a kind without an entry in crowns
        // gets no collider here.
        var growth = new GameObject("Growth");
        foreach (var copies in meadow.GetAllBelow<MeshCopies>())
            if (crowns.TryGetValue(copies.Name, out var crown))
                foreach (var plant in copies.Places)
                {
                    var place = plant.Position - MeadowPlace.Hunter;
                    // Measured from the hunter: a tree 10 m ahead and 41 m to the side is left
                    // out, as is one behind.
                    if (place.Z is < 0 or > FarthestMeters || MathF.Abs(place.X) > WidestMeters) continue;
                    Leaves(plant, crown.Height, crown.Radius).Transform.SetParent(growth.Transform);
                    // Bushes get leaves only, and since the Obstacle belongs to the trunk, none of
                    // those either.
                    if (copies.Name != "Bushes") Trunk(plant.Scale, plant.Position).Transform.SetParent(growth.Transform);
                }

        return growth;
    }

    public static GameObject Boulder() => new("StoneObstacle")
    {
        At = MeadowPlace.Boulder,
        IsSwitchedOn = false,
        With =
        [
            new Obstacle { Radius = BoulderRadius },
            new CapsuleCollider { Axis = Vector3.UnitX, Radius = 0.30f, Height = 1, Centre = new(0, 0.05f, 0) },
        ],
    };

    /// <summary>
    /// An oak of scale 1.5 gets a sphere of radius 3.15 m, 5.1 m above its foot.
    /// </summary>
    private static GameObject Leaves(in Instance plant, float height, float radius) => new(TreeName)
    {
        At = plant.Position + new Vector3(0, height * plant.Scale, 0),
        With = [new SphereCollider { Radius = radius * plant.Scale }],
    };

    /// <summary>
    /// Perch trees use it with the defaults, as a child at the origin of their model.
    /// </summary>
    public static GameObject Trunk(float scale = 1, Vector3 at = default) => new(TreeName)
    {
        At = at,
        Layer = GameLayers.Test,
        With =
        [
            new CapsuleCollider
            {
                // The centre lies half the height up, so the foot stays at the origin whatever the
                // scale: at scale 2, 10 m high and centred at 5.
                Radius = TrunkRadius * scale, Height = TrunkHeight * scale, Centre = new(0, TrunkHeight * scale / 2, 0),
            },
            new Obstacle { Radius = TrunkRadius * scale },
        ],
    };
}
