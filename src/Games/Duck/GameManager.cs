using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Duck.Lake;
using Fletchwise.Games.Duck.Screen;

namespace Fletchwise.Games.Duck;

/// <summary>The rules of the duck hunt: ten ducks a level, three shots for those in the air, and enough hits to go on.</summary>
public sealed class GameManager : Component
{
    private static readonly Slot<GameManager?> sole = new(static () => null);

    public const string SceneName = "DuckHunter";

    private const int _BestScoreVersion = 1, FullScoreBonus = 10_000, PointsPerKind = 500, ShotsPerDuck = 3;
    private const double SecondsBetweenDucks = 5;
    private const float HeartUnits = 24, FreezeSeconds = 0.08f;

    private static readonly Slot<DuckRun> run = new(static () => new DuckRun());

    private readonly List<int> _ductTypeList = [];
    private UserGameAnalyse1? userGameAnalyse1; // null: the first frame is still to come
    private double _lastCreateDuckTime = -1000;
    private bool hasDucks, canCreateDuck, bAddCountScore;
    private int exitDuckCount, needCreateDuckCount, uploadScore;

    /// <summary>null: no ducks are hunted</summary>
    public static GameManager? Instance { get => sole.Value; private set => sole.Value = value; }

    /// <summary>What the levels of one run share.</summary>
    public static DuckRun Run => run.Value;

    public required LakePlace Lake { get; init; }

    /// <summary>The first shot was fired, or the level before was passed.</summary>
    public event Action? onGameStart;

    public bool isGameStarted { get; private set; }

    public bool isGameOver { get; private set; }

    public bool isGamePlaying => isGameStarted && !isGameOver;

    public int level { get; private set; } = 1;

    /// <summary>Hit by any shot.</summary>
    public int hitCount { get; private set; }

    /// <summary>Hit by shots of the controller.</summary>
    public int bowHitCount { get; private set; }

    /// <summary>Shots that are left.</summary>
    public int arrowCount { get; private set; }

    /// <summary>Ducks of this wave; the dog sets it back when it has dealt with all of them.</summary>
    public int theDuckCountWaitingForDogHandle { get; set; }

    public static string GetBestScoreKey() => $"DuckHunter_{LoginMgr.myUserInfo.id}_{_BestScoreVersion}";

    /// <summary>0: none yet</summary>
    public static int GetBestScore() => Stage.Current.Store.Whole(GetBestScoreKey());

    /// <summary>The player chose where to begin; too late once the game has started.</summary>
    public void ChooseLevel(int wanted)
    {
        if (!isGameStarted) level = Run.DefaultLevel = wanted;
    }

    /// <param name="startImmediate">false: the start duck leaves first</param>
    public void StartGame(bool startImmediate)
    {
        if (isGameStarted || GameUI.Instance is not { } display) return;
        isGameStarted = true;
        onGameStart.Tell();
        display.HandleGameStart(Enter, startImmediate);
        display.RenderArrowCount(arrowCount = 0);
        display.RenderLevel(level);
        display.RenderHitScore(Run.CumulativeScore, GetBestScore());
    }

    public void OnClick_GameStart()
    {
        AudioManager.PlayGameStart();
        StartGame(startImmediate: false);
    }

    public void OnModuleRotationUpdate(Quaternion rotation) => CrossHair.Instance?.UpdatePositionByModuleRotation(rotation);

    /// <summary>One shot at what the crosshair is on.</summary>
    /// <param name="bAddCount">the controller has shot, and no finger on the screen: only that counts points</param>
    public void OnModuleShooting(float speed, bool bAddCount)
    {
        if (CrossHair.Instance is not { } crossHair || GameUI.Instance is not { } display) return;
        var point = crossHair.Point;
        if (!isGameStarted)
        {
            if (display.CheckHitDuckForGameStart(point)) OnClick_GameStart();
            return;
        }

        if (isGameOver || !UseOneArrow(display, bAddCount)) return;
        crossHair.Shoot();
        if (!HitDuckAt(point)) display.AddArrowOnScreen(point);
        else if (GlobalData.MyDeviceMode == DeviceMode.Gun) display.AddArrowOnScreen(point);

        if (arrowCount > 0) return;
        var ducks = Duck.DuckList;
        for (var i = ducks.Count - 1; i >= 0; i--) ducks[i].NotifyFlyAway();
    }

    public void SaveBestScore()
    {
        if (Run.CumulativeScore <= GetBestScore()) return;
        Stage.Store.Set(GetBestScoreKey(), Run.CumulativeScore);
        Stage.Store.Flush();
    }

    /// <summary>Sends what was reached since the last time.</summary>
    public void onUploadScore()
    {
        if (uploadScore < 1) return;
        Log.Info("野鸭上传的积分为：" + uploadScore);
        RankComp.Instance.uploadSinglePlayerGameRes(uploadScore);
        uploadScore = 0;
    }

    protected override void OnCreated()
    {
        Instance = this;
        // Whichever door led here.
        GameMgr.gameType = GlobalData.singlePlayerGameType = GameTypes.DuckHunt;
        if (!Run.AutoNextLevel)
        {
            Run.DefaultLevel = Math.Max((int)(InfraredDemo.ins?.duckHunterLevel.Get() ?? 1), 1);
            Run.CumulativeScore = 0;
        }

        level = Run.DefaultLevel;
    }

    protected override void OnStarted()
    {
        TextGameScreenCenter.Instance?.ShowText(TextName.GAME_START);
        if (Run.AutoNextLevel)
        {
            Run.AutoNextLevel = false;
            StartGame(startImmediate: true);
        }

        userGameAnalyse1 = UserGameAnalyse1.CreateWhenGameStartAndReturn(GameTypes.DuckHunt);
    }

    /// <summary>Whichever way leads out, what was reached counts.</summary>
    protected override void OnDestroyed() => onUploadScore();

    protected override void OnFrame()
    {
        CheckTouch();
        CheckCreateDuck();
        CheckGameOver();
    }

    /// <summary>The dog runs in; when it is in the reeds, the ducks come.</summary>
    private void Enter()
    {
        DogSide.Enter(Lake, () => canCreateDuck = true);
        TextGameScreenCenter.Instance?.ShowText(TextName.ROUND_X, [level]);
    }

    private void CheckTouch()
    {
        if (!BowCamera.isTouchMode || !Stage.Input.WasPressed(MouseButton.Left) || Stage.Pointers.Selected is not null) return;
        if (CrossHair.Instance is { } crossHair) crossHair.Point = Stage.Input.Pointer;
        OnModuleShooting(0, bAddCount: false);
    }

    private void CheckCreateDuck()
    {
        if (isGameOver || !canCreateDuck || Dog.Instance is not { isShowing: false }) return;
        var inAir = theDuckCountWaitingForDogHandle;
        if (inAir >= DuckLevel.Of(level).MostInAir) return;
        // Sums of frames: five seconds are five seconds.
        if (inAir == 0 || Math.Round(Clock.GameSeconds - _lastCreateDuckTime, 3) >= SecondsBetweenDucks) CreateDuck();
    }

    private void CreateDuck()
    {
        if (hasDucks && _ductTypeList.Count == 0) return;
        theDuckCountWaitingForDogHandle++;
        _lastCreateDuckTime = Clock.GameSeconds;
        var duck = DuckFigure.Build(GetDuckConfig(), Lake.DuckBox);
        duck.onExit += HandleOnDuckExit;
        duck.onHitDead += HandleOnHitDead;
        duck.onStartFlyAway += static () => TextGameScreenCenter.Instance?.ShowText(TextName.FLY_AWAY);
        arrowCount = ShotsPerDuck;
        GameUI.Instance?.RenderArrowCount(arrowCount);
    }

    private DuckConfig GetDuckConfig()
    {
        var (orders, width) = (DuckLevel.Of(level), Lake.DuckBox.Width);
        if (!hasDucks) DrawDucks(orders);
        var type = _ductTypeList[0];
        _ductTypeList.RemoveAt(0);
        return new DuckConfig
        {
            type = type, touchBoundCount = orders.Turns, flyAngle = Stage.Dice.Pick(orders.StartAngles),
            flySpeed = DuckLevel.SpeedAt(level, type),
            positionX = level <= DuckLevel.Last
                ? Stage.Dice.Real(width / 2 - 200, width / 2 + 50)
                : Stage.Dice.Real(250, width - 350),
        };
    }

    private void DrawDucks(DuckLevel orders)
    {
        hasDucks = true;
        foreach (var (kind, count) in ((int, int)[])
            [(DuckConfig.Green, orders.Green), (DuckConfig.Blue, orders.Blue), (DuckConfig.Red, orders.Red)])
            for (var i = 0; i < count; i++) _ductTypeList.Insert(Stage.Dice.Whole(0, _ductTypeList.Count + 1), kind);
        needCreateDuckCount = _ductTypeList.Count;
    }

    private bool UseOneArrow(GameUI display, bool bAddCount)
    {
        bAddCountScore = bAddCount;
        if (arrowCount < 1) return false;
        if (bAddCount) userGameAnalyse1?.onShootEvent();
        display.RenderArrowCount(--arrowCount);
        return true;
    }

    private bool HitDuckAt(Vector2 point)
    {
        if (Lake.IsCovered(point)) return false;
        var ducks = Duck.DuckList;
        for (var i = ducks.Count - 1; i >= 0; i--)
        {
            var duck = ducks[i];
            if (!duck.Rect.Contains(point) || !duck.Hit()) continue;
            var isGreat = duck.Transform.ToLocal(new Vector3(point, 0)).XY().Length() < HeartUnits;
            Lake.Burst.Show(point, isGreat);
            if (isGreat) Freeze();
            return true;
        }

        return false;
    }

    /// <summary>A shot through the heart is felt.</summary>
    private void Freeze()
    {
        Clock.Hold(this);
        Stage.Tweens.After(FreezeSeconds, () => Clock.Release(this)).Unscaled().On(this);
    }

    private void HandleOnHitDead(Duck duck)
    {
        hitCount++;
        var (kind, display) = (duck.config.type, GameUI.Instance);
        display?.RenderHitDuckCount(kind);
        if (!bAddCountScore) return;
        bowHitCount++;
        AddScore(kind * PointsPerKind);
        display?.ShowTextHitScore(kind * PointsPerKind, duck.Transform.Position.XY());
    }

    private void AddScore(int points)
    {
        Run.CumulativeScore += points;
        uploadScore += points;
        GameUI.Instance?.RenderHitScore(Run.CumulativeScore, GetBestScore());
    }

    private void HandleOnDuckExit(Duck duck)
    {
        if (!duck.dead) GameUI.Instance?.RenderHitDuckCount(GameUI.Escaped);
        Dog.Instance?.OnEvent(duck.dead ? SensitiveEventType.DuckHit : SensitiveEventType.DuckGetAway, duck);
        exitDuckCount++;
    }

    private void CheckGameOver()
    {
        if (isGameOver || !hasDucks || exitDuckCount != needCreateDuckCount || Dog.Instance is { isShowing: true }) return;
        isGameOver = true;
        Log.Info("Game Over");
        GameUI.Instance?.RenderHitDuckCount(GameUI.EndOfLevel);
        var captions = TextGameScreenCenter.Instance;
        if (hitCount < DuckLevel.Of(level).NeededHits)
        {
            captions?.ShowText(TextName.GAME_OVER, onComplete: Reload);
            AudioManager.PlayGameOver();
            Log.Info("通关失败");
        }
        else if (hitCount == needCreateDuckCount && bowHitCount == hitCount)
        {
            AddScore(FullScoreBonus);
            captions?.ShowText(TextName.SUPER_ARCHER, [FullScoreBonus], ShowGamePass);
            AudioManager.PlayFullScore();
        }
        else ShowGamePass();

        onUploadScore();
        SaveBestScore();
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    private void ShowGamePass()
    {
        TextGameScreenCenter.Instance?.ShowText(TextName.GAME_COMPLETED, onComplete: GoOn);
        AudioManager.PlayGamePass();
        Droplets.Rejoice();
        Log.Info("通关成功");
    }

    private void GoOn()
    {
        if (level < DuckLevel.Last) (Run.DefaultLevel, Run.AutoNextLevel) = (level + 1, true);
        Reload();
    }

    private void Reload() => Stage.Scenes.Load(SceneName);
}
