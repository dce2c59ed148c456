using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The rules of the duck hunt: ten ducks a level, three shots for those in the air, and enough hits to go on.</summary>
public sealed class GameManager : Component
{
    public const string SceneName = "DuckHunter";

    private const int _BestScoreVersion = 1, FullScoreBonus = 10_000, PointsPerKind = 500;
    private const double SecondsBetweenDucks = 5, SecondsToAim = 1.5;
    private const float HeartUnits = 24, FreezeSeconds = 0.08f;

    private static readonly Slot<GameManager?> sole = new(static () => null);
    private static readonly Slot<DuckRun> run = new(static () => new DuckRun());

    private Queue<int>? _ductTypeList; // null: the first duck is still to come
    private DuckConfig? next; // null: no duck sits in the reeds
    private UserGameAnalyse1? userGameAnalyse1; // null: the scene has just been built
    private double _lastCreateDuckTime;
    private bool canCreateDuck, bAddCountScore;
    private int exitDuckCount, missedCount;

    /// <summary>null: no ducks are hunted</summary>
    public static GameManager? Instance { get => sole.Value; private set => sole.Value = value; }

    /// <summary>What the levels of one run share.</summary>
    public static DuckRun Run => run.Value;

    public required LakePlace Lake { get; init; }

    public required Dog Dog { get; init; }

    public required CrossHair CrossHair { get; init; }

    public required GameUI Display { get; init; }

    public required TextGameScreenCenter Captions { get; init; }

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

    /// <summary>Without it the round is lost. A round that asks for all ten says so of its last one only.</summary>
    public bool HangsOnNextDuck
    {
        get
        {
            var left = DuckLevel.Ducks - hitCount - missedCount;
            return left > 0 && left == DuckLevel.Of(level).passNeedHitCount - hitCount && (missedCount > 0 || left == 1);
        }
    }

    /// <summary>When the latest duck lay on the ground, in seconds of the game.</summary>
    public double LastFallDownTime { get; private set; }

    /// <summary>Ducks of this wave; the dog sets it back when it has dealt with all of them.</summary>
    public int theDuckCountWaitingForDogHandle { get; set; }

    public static string GetBestScoreKey() => OwnValues.KeyOf("DuckHunter_", $"_{_BestScoreVersion}");

    /// <summary>0: none yet</summary>
    public static int GetBestScore() => Stage.Current.Store.Whole(GetBestScoreKey());

    /// <summary>The player chose where to begin, while the start duck is there.</summary>
    public void ChooseLevel(int wanted)
    {
        level = Run.DefaultLevel = wanted;
        // Also the runs after this one begin there.
        InfraredDemo.ins?.duckHunterLevel.Set(wanted);
        Display.RenderLevel(level);
        Lake.Daylight.Show(level);
    }

    /// <param name="startImmediate">false: the start duck leaves first</param>
    public void StartGame(bool startImmediate)
    {
        if (isGameStarted) return;
        isGameStarted = true;
        onGameStart.Tell();
        Display.HandleGameStart(Enter, startImmediate);
        Display.RenderArrowCount(arrowCount);
        Display.RenderLevel(level);
        Display.RenderHitScore(Run.CumulativeScore, GetBestScore());
    }

    public void OnClick_GameStart()
    {
        AudioManager.PlayGameStart();
        StartGame(startImmediate: false);
    }

    public void OnModuleRotationUpdate(Quaternion rotation) => CrossHair.UpdatePositionByModuleRotation(rotation);

    /// <summary>One shot at what the crosshair is on.</summary>
    /// <param name="bAddCount">the controller has shot, and no finger on the screen: only that counts points</param>
    public void OnModuleShooting(float speed, bool bAddCount)
    {
        var point = CrossHair.Point;
        if (!isGameStarted)
        {
            // Also a shot beside the duck is heard: the controller works.
            CrossHair.Shoot();
            if (Display.CheckHitDuckForGameStart(point)) OnClick_GameStart();
            return;
        }

        if (!isGamePlaying || !UseOneArrow(bAddCount)) return;
        CrossHair.Shoot();
        // An arrow sticks in the duck that it hits.
        if (!HitDuckAt(point) || GlobalData.IsGun) Display.AddArrowOnScreen(point);
        if (arrowCount > 0) return;
        var ducks = Duck.DuckList;
        for (var i = ducks.Count - 1; i >= 0; i--) ducks[i].NotifyFlyAway();
    }

    public void SaveBestScore()
    {
        if (Run.CumulativeScore <= GetBestScore()) return;
        Stage.Store.Set(GetBestScoreKey(), Run.CumulativeScore);
        Stage.Store.Save();
    }

    protected override void OnCreated()
    {
        Instance = this;
        userGameAnalyse1 = DuckScene.Card.Begin(static points => "野鸭上传的积分为：" + points);
        if (!Run.AutoNextLevel)
        {
            Run.DefaultLevel = Math.Max((int)(InfraredDemo.ins?.duckHunterLevel.Get() ?? 1), 1);
            Run.CumulativeScore = 0;
        }

        level = Run.DefaultLevel;
        Lake.Daylight.Show(level);
    }

    protected override void OnStarted()
    {
        Lake.Suspense.Beats += Display.StressMissing;
        Captions.ShowText(TextName.GAME_START);
        if (Run.AutoNextLevel)
        {
            Run.AutoNextLevel = false;
            StartGame(startImmediate: true);
        }
    }

    protected override void OnFrame()
    {
        CheckTouch();
        CheckCreateDuck();
        Lake.Suspense.IsFelt = HangsOnNextDuck;
        CheckGameOver();
    }

    /// <summary>Also of a round that was left.</summary>
    protected override void OnDestroyed() => SaveBestScore();

    /// <summary>The dog runs in; when it is in the reeds, the ducks come.</summary>
    private void Enter()
    {
        Foretell();
        DogSide.Enter(Lake, () => canCreateDuck = true);
        Captions.ShowText(TextName.ROUND_X, [level]);
    }

    private void CheckTouch()
    {
        if (!PlayerAim.First.IsByHand || !Stage.Input.WasPressed(MouseButton.Left) || Stage.Pointers.Selected is not null) return;
        CrossHair.Point = Stage.Input.Pointer;
        OnModuleShooting(0, bAddCount: false);
    }

    private void CheckCreateDuck()
    {
        if (isGameOver || !canCreateDuck || Dog.isShowing) return;
        var inAir = theDuckCountWaitingForDogHandle;
        if (inAir >= DuckLevel.Of(level).MostInAir) return;
        // Sums of frames: five seconds are five seconds.
        var wait = inAir == 0 ? 0 : Math.Round(SecondsBetweenDucks - (Clock.GameSeconds - _lastCreateDuckTime), 3);
        if (wait <= SecondsToAim) Foretell();
        if (wait <= 0 && next is not null) CreateDuck(next);
    }

    /// <summary>The next duck is drawn before it rises: whoever waits can aim.</summary>
    private void Foretell()
    {
        if (next is not null || _ductTypeList is { Count: 0 }) return;
        next = GetDuckConfig();
        Lake.Reeds.Hide(next.positionX);
    }

    private void CreateDuck(DuckConfig orders)
    {
        next = null;
        Lake.Reeds.Rest();
        theDuckCountWaitingForDogHandle++;
        _lastCreateDuckTime = Clock.GameSeconds;
        var duck = DuckFigure.Build(orders, Lake.DuckBox);
        duck.onExit += HandleOnDuckExit;
        duck.onFallDonwEnd += HandleOnDuckFallDown;
        duck.onHitDead += HandleOnHitDead;
        duck.onStartFlyAway += HandleOnStartFlyAway;
        Display.RenderArrowCount(arrowCount = duck.config.shootChance);
    }

    private DuckConfig GetDuckConfig()
    {
        var (orders, width) = (DuckLevel.Of(level), Lake.DuckBox.Width);
        _ductTypeList ??= orders.Draw(Stage.Dice);
        var type = _ductTypeList.Dequeue();
        return new DuckConfig
        {
            type = type, touchBoundCount = orders.touchBoundCount, flyAngle = Stage.Dice.Pick(orders.StartAngles),
            flySpeed = DuckLevel.SpeedAt(level, type),
            positionX = level <= DuckLevel.Last
                ? Stage.Dice.Real(width / 2 - 200, width / 2 + 50)
                : Stage.Dice.Real(250, width - 350),
        };
    }

    private bool UseOneArrow(bool bAddCount)
    {
        bAddCountScore = bAddCount;
        if (arrowCount < 1) return false;
        if (bAddCount) userGameAnalyse1?.onShootEvent();
        Display.RenderArrowCount(--arrowCount);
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
        var kind = duck.config.type;
        hitCount++;
        Display.RenderHitDuckCount(kind);
        LookOn();
        if (!bAddCountScore) return;
        bowHitCount++;
        AddScore(kind * PointsPerKind);
        Display.ShowTextHitScore(kind * PointsPerKind, duck.Transform.Position.XY());
    }

    private void AddScore(int points)
    {
        Run.CumulativeScore += points;
        userGameAnalyse1?.Earn(points);
        Display.RenderHitScore(Run.CumulativeScore, GetBestScore());
    }

    private void HandleOnStartFlyAway()
    {
        missedCount++;
        Captions.ShowText(TextName.FLY_AWAY);
        LookOn();
    }

    /// <summary>Nothing is left to shoot at: the next one may be heard.</summary>
    private void LookOn()
    {
        if (!Duck.DuckList.Exists(static duck => duck.IsPrey)) Foretell();
    }

    private void HandleOnDuckExit(Duck duck)
    {
        if (!duck.dead) Display.RenderHitDuckCount(GameUI.Escaped);
        Dog.OnEvent(duck.dead ? SensitiveEventType.DuckHit : SensitiveEventType.DuckGetAway, duck);
        exitDuckCount++;
    }

    private void HandleOnDuckFallDown(Duck duck) => LastFallDownTime = Clock.GameSeconds;

    private void CheckGameOver()
    {
        if (isGameOver || exitDuckCount != DuckLevel.Ducks || Dog.isShowing) return;
        isGameOver = true;
        Log.Info("Game Over");
        Display.RenderHitDuckCount(GameUI.EndOfLevel);
        var passNeedHitCount = DuckLevel.Of(level).passNeedHitCount;
        if (hitCount < passNeedHitCount)
        {
            Captions.ShowText(TextName.GAME_OVER, [hitCount, passNeedHitCount], Reload);
            Dog.Judge(hasPassed: false);
            AudioManager.PlayGameOver();
            Log.Info("通关失败");
        }
        else if (bowHitCount == DuckLevel.Ducks)
        {
            AddScore(FullScoreBonus);
            Captions.ShowText(TextName.SUPER_ARCHER, [FullScoreBonus], ShowGamePass);
            AudioManager.PlayFullScore();
        }
        else ShowGamePass();

        userGameAnalyse1?.SendPoints();
        SaveBestScore();
        Display.RenderHitScore(Run.CumulativeScore, GetBestScore());
        GameOverInterface.OnGameOver(GameMgr.gameType);
    }

    private void ShowGamePass()
    {
        Captions.ShowText(TextName.GAME_COMPLETED, onComplete: GoOn);
        Dog.Judge(hasPassed: true);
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
