using System.Numerics;
using Fletchwise.App.Moments;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Guide;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Modes;

/// <summary>As many rings as possible in a minute, at a distance that the player chooses.</summary>
public sealed class TimeLimitGameMode : RangeMode, IGuidedGame
{
    public const string GameView = "Prefabs/Views/TimeLimitGameView",
        DistanceView = "Prefabs/Views/TimeLimitGameDistanceSelectView",
        SettleView = "Prefabs/Views/TimeLimitGameSettleView";

    public const int oneStarScore = 10;

    private static readonly Slot<int> chosenDistance = new(static () => 10);
    private static readonly Slot<int> games = new(static () => 0), gameToRepeat = new(static () => 0);

    /// <summary>In metres.</summary>
    public static readonly IReadOnlyList<int> distanceCanSelected = [10, 20, 30, 50, 70];

    /// <summary>The last one that was chosen.</summary>
    public static ref int distance => ref chosenDistance.Value;

    /// <summary>How many of these games there were; number <see cref="insCountWillTryAgain"/> keeps the distance.</summary>
    public static ref int insCount => ref games.Value;

    public static ref int insCountWillTryAgain => ref gameToRepeat.Value;

    public TimeLimitGameMode(GameMgr gameMgr) : base(gameMgr)
    {
        insCount++;
        Open(GameView);
        BanBowReady();
    }

    /// <summary>A shot has come to its end.</summary>
    public event Action<float>? onHitTargetEvent;

    /// <summary>The distance stands, and with it the score to beat.</summary>
    public event Action<int>? DistanceConfirmed;

    public float score { get; private set; }

    /// <summary>The time that was left when a gun's last round was fired, in seconds; 0: it ran out.</summary>
    public float secondsSpared { get; private set; }

    /// <summary>What is left, in seconds.</summary>
    public float time { get; private set; } = 60;

    public override float AimFieldOfView => 55;

    RectTransform? IGuidedGame.EasiestDistance => TimeLimitGameDistanceSelectView.ins.Alive()?.Nearest;
    RectTransform? IGuidedGame.CentringButton => GameAssistUI.ins.Alive()?.CentringButton;
    Vector2? IGuidedGame.Aim => CrossHair.ins is { visiable: true } crossHair ? crossHair.image.Rect.Position.XY() : null;
    (Vector2 Centre, float Radius)? IGuidedGame.Rings => targetBody?.RingsOnScreen;

    public override void Start()
    {
        UnbanBowReady();
        InfraredGuider.BeginIfAsked();
        if (insCount == insCountWillTryAgain) ConfirmSelectedTargetDistance();
        else if (GameMgr.bShowDistance) Open(DistanceView);
    }

    public override bool Leave()
    {
        if (!GameMgr.bNavBack || GlobalData.pkMatchType != PKMatchType.None) return false;
        AimTrial.End();
        return true;
    }

    public void ConfirmSelectedTargetDistance()
    {
        targetBody?.SetDistance(distance);
        TargetView.ins?.Show(true);
        gameMgr.Start(TellDistance());
    }

    public override void Update()
    {
        if (gameMgr.gameOver || pauseTimeCounting || GameMgr.turnOffTimer) return;
        if (GlobalData.pkMatchType != PKMatchType.None || !UserSettings.ins.trainMode) time -= gameMgr.Clock.FrameSeconds;
        if (time > 0 && Billboard.ins?.bulletManager?.NumberOfShotsFired() != true) return;

        (secondsSpared, time) = (MathF.Max(time, 0), 0);
        gameMgr.StopGame();
        Open(SettleView);
    }

    public override void HitTarget(float score)
    {
        this.score = RingScore.Sum(this.score, score);
        HitTargetNumber.Create(score);
        onHitTargetEvent?.Invoke(score);
    }

    public override bool DoNextShoot() => !gameMgr.gameOver;

    /// <summary>The stars (a whole number) and the score; a new best is kept.</summary>
    public override object[] Settle()
    {
        BestScore.Keep(distance, score);
        return [(int)(score / oneStarScore), score];
    }

    public string GetTimeStr() => TimeUtil.GetTimeStr(time, ceil: true);

    private IEnumerator<Wait> TellDistance()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        DistanceConfirmed?.Invoke(distance);
    }
}
