using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>A marker on a point of a way: it drops to the ground and takes the colour of its group.</summary>
public sealed class TestWay : Component
{
    private static readonly Color[] groups = ["#FF0000", "#0000FF", "#00FF00"];
    private static readonly Color others = "#FFEB04";

    public required int SpawnGroup { get; init; }

    protected override void OnCreated()
    {
        Transform.Position = Transform.Position with { Y = EnemyManager.GroundAt(Transform.Position) };
        Get<MeshRenderer>()?.Material.Set(Material.ColorName, SpawnGroup is >= 1 and <= 3 ? groups[SpawnGroup - 1] : others);
    }
}
