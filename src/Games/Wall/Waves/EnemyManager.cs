using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>Lets monsters into the field, and knows those that live.</summary>
public sealed class EnemyManager : Singleton<EnemyManager>
{
    /// <summary>Where monsters come from, and the group of ways that they leave by.</summary>
    public const int SpawnGroups = 3, Retreat = 4;

    private const float SkyMeters = 37, SearchMeters = 100, SpawnRadius = 3;

    private readonly GameObject[] wayPointObjs = new GameObject[SpawnGroups];

    /// <summary>In the order in which they came.</summary>
    public List<Enemy> enemyList { get; } = [];

    /// <summary>How high the ground lies under a place; the place's own height where there is none.</summary>
    public static float GroundAt(Vector3 place)
    {
        var down = new Ray(place, -Vector3.UnitY);
        return Stage.Current.Space.Cast(down, SearchMeters, 1 << GameLayers.Plane)?.Point.Y ?? place.Y;
    }

    public void Init()
    {
        enemyList.Clear();
        CreateWayPoint();
    }

    public IReadOnlyList<GameObject> GetWayPoints() => wayPointObjs;

    /// <param name="spawnGroupId">less than 1: it stands before the field and waits</param>
    /// <returns>false: the table knows no such monster</returns>
    public bool CreateEnemy(int monsterId, int spawnGroupId)
    {
        var weapon = WeightRandomUtils.GetInstance().GetRandomId(MonsterModule.GetInstance().GetData(monsterId).weponWeight);
        if (weapon < 0) return false;

        var body = spawnGroupId < 1
            ? Stage.Current.Templates.Make(EnemyPool.FlagBearer, GameMananger.GetInstance().Field.EnemyPool)
            : EnemyPool.GetInstance().GetObject(weapon);
        body.IsSwitchedOn = true;
        var enemy = body.Need<Enemy>();
        enemy.Init(monsterId, weapon, spawnGroupId);
        enemyList.Add(enemy);
        return true;
    }

    /// <summary>The wall has fallen: they walk off.</summary>
    public void GameOver()
    {
        foreach (var enemy in enemyList) enemy.SetNewWayPoint(Retreat);
    }

    /// <summary>An arrow ends at these places, though nobody sees them.</summary>
    private void CreateWayPoint()
    {
        for (var group = 1; group <= SpawnGroups; group++)
        {
            if (WayPointModule.GetInstance().GetDataByGroup(group) is not [{ wayPoint: [var start, ..] }, ..])
                throw new InvalidOperationException($"The table of ways has none for group {group}.");

            var sky = new Vector3(start.X, SkyMeters, start.Y);
            wayPointObjs[group - 1] = new GameObject($"wayPoint{group}")
            {
                Layer = GameLayers.WayPoint, At = sky with { Y = GroundAt(sky) },
                With = [new SphereCollider { Radius = SpawnRadius, IsTrigger = true }],
            };
        }
    }
}
