using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Tests.Wall;

/// <summary>The wave defence in its warm-up, with levels of the test's own.</summary>
internal sealed class WallStage : IDisposable
{
    public const float Frame = 1 / 60f;

    public WallStage(string scene = "WildAttack", params string[] levels)
    {
        Game.Advance(4);
        Game.Load(scene, gameType: 14);
        Game.Advance(1);
        if (levels.Length > 0) ProcessModule.GetInstance().SaveData(["title", .. levels]);
    }

    public GameStage Game { get; } = new();

    public static GameMananger Rules => GameMananger.GetInstance();

    public static ProcessManager Waves => ProcessManager.GetInstance();

    public static List<Enemy> Enemies => EnemyManager.GetInstance().enemyList;

    public static T Prop<T>() where T : StageProperty => Waves.stagePropList.OfType<T>().First();

    public void Dispose() => Game.Dispose();

    /// <summary>Without the flag bearer.</summary>
    public void Begin(int level)
    {
        foreach (var enemy in Enemies.ToArray()) enemy.ResetEnemy();
        Waves.ChangeLevel(level);
    }

    /// <summary>A monster of its own, out of the ground and ready to be hit.</summary>
    public Enemy Add(int monster, int group = 2)
    {
        EnemyManager.GetInstance().CreateEnemy(monster, group);
        var enemy = Enemies[^1];
        Game.Wait(() => !enemy.isBorn, 3);
        return enemy;
    }

    /// <summary>From now on, what is hit counts.</summary>
    public static void CountHits() => Rules.OnModuleShooting(1, PlayerTypeEnum.First);

    public static Vector3 PlaceOf(Component thing) => thing.Transform.Position;

    /// <summary>Anywhere on a sheet, seen or not.</summary>
    public GameObject Text(string sheet, string name)
        => Game.Stage.Find(sheet)?.Transform.Tree().Find(part => part.Name == name)
            ?? throw new InvalidOperationException($"There is no '{name}' on '{sheet}'.");

    public int Arrows => Game.Stage.FindAll<Arrow>().Count;
}
