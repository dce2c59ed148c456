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

    private const float TreesWithinMeters = 60;
    private const float TrunkRadius = 0.22f, TrunkHeight = 5;
    private const float BoulderRadius = 0.45f;

    private static readonly string[] trees = ["Oak", "Birch", "Spruce"];

    public static Ground Build()
    {
        ShotBounds.Build(MeadowPlace.Hunter);
        var ground = new Ground();
        _ = new GameObject("WalkPlane") { At = MeadowPlace.Hunter, With = [ground] };
        return ground;
    }

    /// <summary>For every trunk that can be seen from the hunter's place.</summary>
    public static GameObject TrunksOf(GameObject place)
    {
        var trunks = new GameObject("Trunks");
        foreach (var copies in place.GetAllBelow<MeshCopies>())
            if (trees.Contains(copies.Name))
                foreach (var tree in copies.Places)
                    if (Vector3.Distance(tree.Position, MeadowPlace.Hunter) < TreesWithinMeters)
                        Trunk(tree.Scale, tree.Position).Transform.SetParent(trunks.Transform);
        return trunks;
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

    public static GameObject Trunk(float scale = 1, Vector3 at = default) => new(TreeName)
    {
        At = at,
        Layer = GameLayers.Test,
        With =
        [
            new CapsuleCollider
            {
                Radius = TrunkRadius * scale, Height = TrunkHeight * scale, Centre = new(0, TrunkHeight * scale / 2, 0),
            },
            new Obstacle { Radius = TrunkRadius * scale },
        ],
    };
}
