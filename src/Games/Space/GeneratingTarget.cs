/*
 * Drives one level of the space game from the count-in to the result. OnStarted fills the magazine
 * and sets isbegin after four seconds; from then on OnFrame sends one order of targets after
 * another and runs the clock down. Targets report back through OnTargetDestory, and the last of an
 * order opens the wait for the next. Shots take another path: Shooting takes a round, notes
 * whether the shot counts and hands it to shootingEvent, and CountHit reads that note. GameEnd
 * closes the level when the time or the orders run out.
 */
using System.Numerics;
using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace HyperspaceGame;

/// <summary>Runs a level: sends its targets, counts rounds, shots and points, and ends it.</summary>
public sealed class GeneratingTarget : Component, IShotReceiver, IMagazineReceiver
{
    public const int MaxLevel = 3, LastSeconds = 10;

    private const float SecondsToStart = 4, SecondsToArrive = 0.5f;
    private const double SecondsBetweenGunShots = 0.2, SecondsBetweenArrows = 0.5;
    private const float FreezeSeconds = 0.05f, FadeSeconds = 0.4f;

    private static readonly Slot<GeneratingTarget?> sole = new(static () => null);
    private static readonly string[] scenes = [SpaceCard.Card.Scene, .. SpaceCard.Card.LaterScenes];

    /// <summary>
    /// CreateTargets uses the number of a MoveType as the index, which holds only while the enum
    /// runs from 0 without gaps. One Move serves every order of its type in the level, so SetGo has
    /// to start it afresh.
    /// </summary>
    private readonly Move[] movesCtrl = Array.ConvertAll(Enum.GetValues<MoveType>(), Moves.Of);
    private readonly List<AnimatedRingTarget> targets = [];
    private UserGameAnalyse1? userGameAnalyse1; // null: not started yet
    private float nextOrderWaitTime;
    private int curOrderIdx, tragetLeftNum, secondsLeft;
    private bool canEnterNextOrder = true, bAddCountScore, isLeaving, isSummedUp;

    /// <summary>null: the game isn't played</summary>
    public static GeneratingTarget? gm { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Of the level, from 0 on.</summary>
    public required int Index { get; init; }

    public required UIManager UI { get; init; }

    public required GameOverUI GameOver { get; init; }

    public required ShootingEvent shootingEvent { get; init; }

    /// <summary>Targets hang here.</summary>
    public required Area tp { get; init; }

    public required Area Popups { get; init; }

    public Level LvCfg => Config.levels[Index];

    public int score { get; private set; }

    public int hitCount { get; private set; }

    /// <summary>In seconds.</summary>
    public float countDownTime { get; private set; }

    public bool isbegin { get; private set; }

    /// <summary>The level is over.</summary>
    public bool stop { get; private set; }

    /// <summary>To the next targets, or to the first ones: none is there.</summary>
    public bool IsUnderWay => !stop && (!isbegin || (canEnterNextOrder && nextOrderWaitTime > SecondsToArrive));

    /// <summary>For the next targets: each takes a round, and one shot may miss.</summary>
    public bool IsShortOfRounds
        => !stop && curOrderIdx < LvCfg.orders.Length && Magazine.clipsize <= LvCfg.orders[curOrderIdx].Targets;

    private ShotPause Pause => field ??= new(Clock);

    public Magazine Magazine => field ??= new(UI.Rounds.defaultBulletCount);

    public IReadOnlyList<AnimatedRingTarget> Targets => targets;

    public static void AddTo(Stage stage)
    {
        SpaceCard.Add();
        for (var i = 0; i < MaxLevel; i++)
        {
            // The builder runs later and needs its own copy: the lambdas would share the loop's i,
            // which is 3 when the loop is done.
            var level = i;
            stage.Scenes.Add(scenes[i], () => SpaceScene.Build(level));
        }
    }

    /// <param name="bAddCount">whether it counts: it came from the controller</param>
    public void Shooting(bool bAddCount)
    {
        var seconds = GlobalData.IsGun ? SecondsBetweenGunShots : SecondsBetweenArrows;
        if (Clock.Scale == 0 || !Pause.Take(seconds)) return;
        // Set before the shot goes on, because CountHit has no other way to know whether a hit may
        // score.
        bAddCountScore = bAddCount;
        if (shootingEvent.ShootUIBtn()) return;
        var hasFired = Magazine.Fire();
        UI.Rounds.Show(Magazine.clipsize);
        if (!hasFired)
        {
            Log.Info("卸了弹夹 或者 没子弹了！");
            if (!stop) TipBulletNumber.Show(playerType: null, stays: true);
            return;
        }

        if (bAddCount) onShootCount(1);
        Sounds.Play(Sounds.Shooting);
        shootingEvent.OnShooting();
    }

    public void OnLoading()
    {
        // Read again on each loading, and before Insert, which fills the magazine up to
        // BulletCount: a size changed in between takes effect here.
        Magazine.BulletCount = UI.Rounds.defaultBulletCount;
        Magazine.Insert();
        UI.Rounds.Show(Magazine.clipsize);
    }

    public void OnSeparation() => Magazine.Remove();

    /// <param name="dis">from the middle, in the units of the rings</param>
    public void CountHit(int points, float dis, AnimatedRingTarget target)
    {
        // The points pop up even for a hit that doesn't count; score, hitCount and the session
        // then stay as they are.
        ShowScoreCom(points, target);
        if (!bAddCountScore)
        {
            Log.Info($"不得得分  getAddCountScore{bAddCountScore} score={points}  dis={dis}");
            return;
        }

        Log.Info($"得分  score={points}  dis={dis}");
        AddScore(points);
        if (points == 10) Freeze();
    }

    public void onShootCount(int count) => userGameAnalyse1?.changeShootingCount(count);

    /// <summary>Whatever the time, the magazine or the end of the level say.</summary>
    public void AddScore(int points)
    {
        score += points;
        userGameAnalyse1?.Earn(points);
        hitCount++;
        UI.ShowScore(score);
    }

    public void ShowScoreCom(int score, AnimatedRingTarget target)
    {
        Log.Info($"得分  score{score}");
        Score.ShowScore(Popups, score, target);
    }

    public void ShowMiss(Vector2 place)
    {
        Log.Warning("MISS");
        if (stop) return;
        Sounds.Play(Sounds.Miss);
        Score.ShowMiss(tp, place);
    }

    /// <summary>In units.</summary>
    public Vector2 GetCanvasSize() => shootingEvent.Rect.Size;

    public void OnRestart() => Load(Index);

    /// <summary>
    /// On the last level, index 2, Math.Min gives 2 again, so the same level starts over.
    /// </summary>
    public void OnBtnNext() => Load(Math.Min(Index + 1, MaxLevel - 1));

    public void OpenSelectLevel() => new SelectLv().Open(UI);

    /// <param name="level">from 0 on</param>
    public void Load(int level)
    {
        // A click may be a shot, too.
        if (isLeaving) return;
        isLeaving = true;
        Stage.Scenes.Load(scenes[level]);
    }

    /// <summary>Sums up the session, and then goes home.</summary>
    public void OnBtnLast()
    {
        if (isLeaving) return;
        isLeaving = isSummedUp = true;
        if (userGameAnalyse1 is { } session) session.showResultView(GoHome);
        else GoHome();
    }

    public void OnBackKey()
    {
        // The first press sums up by way of OnBtnLast. A second one goes home without waiting for
        // the result view, which isLeaving would otherwise prevent.
        if (isSummedUp) GoHome();
        else OnBtnLast();
    }

    void IShotReceiver.OnShot(float metersPerSecond) => Shooting(bAddCount: true);

    void IMagazineReceiver.OnMagazineInserted() => OnLoading();

    void IMagazineReceiver.OnMagazineRemoved() => OnSeparation();

    protected override void OnCreated()
    {
        gm = this;
        countDownTime = LvCfg.TotalTime;
        ShootCheck.ins?.Shooters.Add(this, ShotRank.SpaceGame);
        ShootCheck.ins?.Magazines.Add(this, MagazineRank.SpaceGame);
    }

    protected override void OnStarted()
    {
        userGameAnalyse1 = SpaceCard.Card.Begin(static points => $"上传的积分为：{points}");
        // Wherever the last one was left.
        if (ShootCheck.ins is { } shots) shots.bluetoothDeviceStatus = BluetoothDeviceStatus.MagazineLoading;
        OnLoading();
        UI.Rounds.SizeChanged += OnLoading;
        UI.ShowTime(countDownTime, LvCfg.TotalTime);
        UI.ShowQuit();
        // The first sound plays at once and each other one a second after the one before. Three
        // sounds would show 3, 2 and 1 at 0, 1 and 2 seconds; the 0 follows at 3, and play begins
        // at 4.
        for (var i = 0; i < Sounds.Starts.Length; i++)
        {
            var (sound, left) = (Sounds.Starts[i], Sounds.Starts.Length - i);
            if (i == 0) CountIn(sound, left);
            else After(i, () => CountIn(sound, left));
        }

        After(SecondsToStart - 1, () => Score.ShowStart(Popups, left: 0));
        After(SecondsToStart, () => isbegin = true);
    }

    protected override void OnFrame()
    {
        if (!isbegin) return;
        if (canEnterNextOrder)
        {
            // The wait begins at 0, so the first order comes with the first frame after the start.
            // Later OnTargetDestory sets it to the WaitTime of the order that has just gone.
            if (nextOrderWaitTime <= 0) TriggerRandomEvent();
            nextOrderWaitTime -= Clock.FrameSeconds;
        }

        // TriggerRandomEvent may just have ended the level, and GameEnd must not run a second time
        // in the same frame.
        if (stop) return;
        if (countDownTime <= 0)
        {
            GameEnd();
            return;
        }

        countDownTime -= Clock.FrameSeconds;
        UI.ShowTime(countDownTime, LvCfg.TotalTime);
        BeatLastSeconds();
    }

    /// <summary>
    /// The tip stays until it is taken down, and the level can be left by a button without passing
    /// GameEnd.
    /// </summary>
    protected override void OnDestroyed() => TipBulletNumber.RemoveBulletExternally();

    private void CountIn(string sound, int left)
    {
        Sounds.Play(sound);
        Score.ShowStart(Popups, left);
    }

    private void BeatLastSeconds()
    {
        // Rounded up, so 9.3 seconds left count as 10. secondsLeft lets a whole second through
        // only once; the beat sounds for 10 down to 1, but not for 0.
        var left = (int)MathF.Ceiling(countDownTime);
        if (left == secondsLeft) return;
        secondsLeft = left;
        if (left is <= 0 or > LastSeconds) return;
        Sounds.Play(Sounds.Beat);
        Score.ShowLast(tp, left);
    }

    /// <summary>A perfect hit is felt. The level doesn't last longer for it.</summary>
    private void Freeze()
    {
        Clock.Hold(this);
        countDownTime -= FreezeSeconds;
        // Unscaled, since a timer on the held clock would wait for its own release.
        Stage.Tweens.After(FreezeSeconds, () => Clock.Release(this)).Unscaled().On(this);
    }

    private static void GoHome() => Stage.Current.Scenes.Load("Home");

    private void TriggerRandomEvent()
    {
        canEnterNextOrder = false;
        Log.Info($"新一轮创建   curOrderIdx={curOrderIdx}");
        if (curOrderIdx >= LvCfg.orders.Length) GameEnd();
        else CreateTargets(LvCfg.orders[curOrderIdx++]);
    }

    private void CreateTargets(Order order)
    {
        Log.Info($"创建数量  Big={order.Big}  Middle={order.Middle}   Small={order.Small}");
        targets.Clear();
        tragetLeftNum = order.Targets;
        var move = movesCtrl[(int)order.MoveType];
        for (var i = 0; i < order.Targets; i++)
        {
            // Sizes go by index: with Big 1, Middle 2 and Small 1, target 0 is big, 1 and 2 are
            // middle and 3 is small.
            var size = i < order.Big ? RingSize.Big : i < order.Big + order.Middle ? RingSize.Middle : RingSize.Small;
            targets.Add(AnimatedRingTarget.Build(tp.Transform, size, order, move, () => OnTargetDestory(order)));
        }

        // Only now, with the whole list built: SetGo places the targets one after another, checks
        // them against those placed before, and passes on how many there are.
        move.SetGo(targets, new Field(GetCanvasSize()), Stage.Dice);
    }

    private void OnTargetDestory(Order order)
    {
        // Counts down from order.Targets: with three targets the first two calls return here, and
        // the third opens the wait.
        if (--tragetLeftNum > 0) return;
        Log.Info("当前轮结束");
        targets.Clear();
        (canEnterNextOrder, nextOrderWaitTime) = (true, order.WaitTime);
    }

    private void GameEnd()
    {
        stop = true;
        // OnFrame returns at once from now on, so an OnTargetDestory that comes late opens no new
        // order.
        isbegin = false;
        Log.Info($"得分比例：{100f * score / LvCfg.MostPoints}  score={score}  maxScore={LvCfg.MostPoints}");
        UI.HideStatus();
        TipBulletNumber.RemoveBulletExternally();
        // They run on until their time is over.
        tp.GameObject.Add(new CanvasGroup()).FadeTo(0, FadeSeconds);
        GameOver.Show(this);
        userGameAnalyse1?.SendPoints();
    }
}
