using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>
/// For whoever writes the ways of the monsters: the canyon with a marker on each of their points, in the colour of its group.
/// </summary>
public sealed class WayPointEditor : Component
{
    public const string Scene = "WayPoints";

    private const float SkyMeters = 30, Size = 2;

    protected override void OnStarted() => Start(WayPointModule.GetInstance().LoadCSV("wayPoint.csv", ShowAll));

    private static void ShowAll()
    {
        var pole = new MeshBuilder { Glow = 0.2f };
        pole.Rod(default, Vector3.UnitY, 0.05f, 0.05f, 6, "#FFFFFF");
        pole.Ball(Vector3.UnitY, new(0.2f), "#FFFFFF", 5, 8);
        var mesh = pole.ToMesh();
        foreach (var way in WayPointModule.GetInstance().wayPointDataDic.Values)
            for (var i = 0; i < way.wayPoint?.Count; i++)
                _ = new GameObject($"wayPoint{way.id}_{i + 1}")
                {
                    At = new(way.wayPoint[i].X, SkyMeters, way.wayPoint[i].Y), Scaled = new(Size),
                    With = [new MeshRenderer(mesh, Surfaces.Solid()), new TestWay { SpawnGroup = way.spawnGroup }],
                };
    }
}
