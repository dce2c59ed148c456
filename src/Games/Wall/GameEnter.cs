/*
 * Runs one visit to the game from start to end. OnStarted clears the singletons and starts a load
 * for each table; the last load to succeed calls Build, which initialises the managers in order
 * and lets OnFrame drive GameMananger and ProcessManager. If a table fails, the player gets a
 * message and the home scene follows. OnDestroyed keeps the best score and clears the singletons
 * again.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall;

/// <summary>Reads the tables, then builds the game and keeps it going. Each visit starts afresh.</summary>
public sealed class GameEnter : Component
{
    private const string NoTables = "wall_no-tables";
    private const float SecondsToRead = 3;

    private UserGameAnalyse1? userGameAnalyse1;
    private int outstanding;
    private bool bCanUpdate;

    public required GameTypeEnum initGameType { get; init; }

    public required Battlefield Field { get; init; }

    protected override void OnStarted()
    {
        if (initGameType == GameTypeEnum.LocalTwoPlayer) InfraredDemo.ins?.SetSinglePoint(false, ScreenPointType.FullScreen);
        // Must precede the GetInstance calls below: clearing later would drop the modules that the
        // loads are filling.
        SingletonManager.Clear();
        userGameAnalyse1 = WallScene.Card.Begin(static points => $"uploadScore:{points}");
        (string File, IModule Module)[] tables =
        [
            ("global.csv", GameModule.GetInstance()), ("monster.csv", MonsterModule.GetInstance()),
            ("weapon.csv", WeaponModule.GetInstance()), ("stageProperty.csv", StagePropertyModule.GetInstance()),
            ("wayPoint.csv", WayPointModule.GetInstance()), ("process.csv", ProcessModule.GetInstance()),
            ("strings.csv", StringModule.GetInstance()),
        ];
        // Set to the full seven before any load starts, so that one finishing at once can't bring
        // the count to zero early.
        outstanding = tables.Length;
        foreach (var (file, module) in tables) Start(Load(file, module));
    }

    protected override void OnFrame()
    {
        if (!bCanUpdate) return;
        GameMananger.GetInstance().Update();
        ProcessManager.GetInstance().Update();
    }

    protected override void OnDestroyed()
    {
        // Has to come before Clear, which would drop the instance that holds the score.
        GameMananger.Present?.KeepBest();
        SingletonManager.Clear();
        if (initGameType == GameTypeEnum.LocalTwoPlayer) InfraredDemo.ins?.SetSinglePoint(true, ScreenPointType.None);
    }

    private IEnumerator<Wait> Load(string file, IModule module)
    {
        var isLoaded = false;
        yield return Start(module.LoadCSV(file, () => isLoaded = true));
        if (isLoaded)
        {
            if (--outstanding == 0) Build();
            yield break;
        }

        // Neither this table nor its copy can be read: the player hears why nothing comes, and is brought home.
        Log.Error($"The game can't begin without its table '{file}'");
        // Ends the other loads, so a second unreadable table can't repeat the message. Build is
        // out of reach anyway, as a failed load doesn't count down.
        StopRoutines();
        PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey(NoTables));
        After(SecondsToRead, () => Stage.Scenes.Load("Home"));
    }

    private void Build()
    {
        var game = GameMananger.GetInstance();
        // Comes before game.Init, which reads the field and the game type set here to make the
        // defenders.
        game.InitGameType(initGameType, Field);
        EnemyPool.GetInstance().Init();
        BalloonPool.GetInstance().Init();
        Stage.Find<ArclumeController>()?.onInit();
        game.Init(userGameAnalyse1);
        UIManager.GetInstance().Init(userGameAnalyse1, static () =>
        {
            FlotagePool.GetInstance().Init();
            EnemyManager.GetInstance().Init();
            ProcessManager.GetInstance().Init();
        });
        bCanUpdate = true;
    }
}
