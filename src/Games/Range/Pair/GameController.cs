/*
 * Keeps the scores, the clock and the end of a match between two archers who shoot at once. Both
 * must be registered through Add before a distance is chosen. Start opens the game view and the
 * distance choice; HandleSelectDistance moves the targets and sets gameStart, after which
 * FrameUpdate counts down, then bans both bows and opens the settle view. Hits arrive through the
 * Scored event of each target. InitGame resets the match for another go, but the clock runs only
 * after HandleSelectDistance is called again.
 */
using Fletchwise.App.Moments;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Pair;

/// <summary>
/// A minute for two who shoot at the same time, at a distance that they choose. The clock waits for nobody, and every arrow
/// counts that lands in time on its own archer's target.
/// </summary>
public sealed class GameController(GameMgr gameMgr) : GameMode(gameMgr)
{
    public const string DistanceView = "Prefabs/Views/DistanceSelectView", GameView = "Prefabs/Views/DoublePKGameView",
        SettleView = "Prefabs/Views/PKGameSettleViewNew";

    private const float MatchSeconds = 60;

    /// <summary>
    /// Indexed by player number, as are targets and scores; the entries are null until Add fills
    /// them.
    /// </summary>
    private readonly Marksman[] archers = new Marksman[2];
    private readonly TargetBody[] targets = new TargetBody[2];
    private readonly SecondPlayerKeys keys = new();

    public float[] scores { get; } = new float[2];

    /// <summary>What is left, in seconds.</summary>
    public float time { get; private set; } = MatchSeconds;

    public bool gameStart { get; private set; }

    public bool gameOver { get; private set; }

    /// <summary>In metres; 0: it was not chosen yet.</summary>
    public int targetDistance { get; private set; }

    /// <summary>0 or 1; less than 0: nobody</summary>
    public int Winner => scores[0] == scores[1] ? -1 : scores[0] > scores[1] ? 0 : 1;

    public static string GetTimeStr(float seconds) => TimeUtil.GetTimeStr(seconds, ceil: true);

    public Marksman GetArcher(int player) => archers[player];

    public void Add(Marksman archer, TargetBody target)
    {
        var player = archer.Player.Number;
        (archers[player], targets[player]) = (archer, target);
        archer.Bow.validTargets.Add(target);
        // Each call of Add subscribes once more, so adding the same pair twice would count its
        // hits twice.
        target.Scored += (arrow, rings) =>
        {
            // An arrow from the neighbour's bow that lands on this target scores for nobody.
            if (arrow.armBow == archer.Bow) HitTarget(rings, player);
        };
    }

    public override void Start()
    {
        Open(GameView);
        InitDistanceSelectView();
    }

    /// <summary>One player's light chooses.</summary>
    public void InitDistanceSelectView()
    {
        InfraredDemo.ins?.SetSinglePoint(true, ScreenPointType.None);
        Open(DistanceView);
    }

    public void HandleSelectDistance(int meters)
    {
        // Ends the single pointer that InitDistanceSelectView switched on for the choice.
        InfraredDemo.ins?.SetSinglePoint(false, ScreenPointType.HalfScreen);
        targetDistance = meters;
        foreach (var target in targets) target.SetDistance(meters);
        gameStart = true;
    }

    public void InitGame()
    {
        // Cleared in place, so whoever holds the array sees the zeros too.
        Array.Clear(scores);
        (time, gameStart, gameOver) = (MatchSeconds, false, false);
        Arrow.DestroyAll();
        foreach (var target in targets) target.LastHit?.Hide();
        foreach (var archer in archers)
        {
            // Lifts the ban that FrameUpdate set when the last match ended.
            archer.Bow.banShoot = false;
            archer.Bow.readyShoot();
        }
    }

    public void HitTarget(float score, int player)
    {
        if (!gameStart || gameOver) return;
        scores[player] = RingScore.Sum(scores[player], score);
        HitTargetNumber.Create(score, player);
    }

    public override void FrameUpdate()
    {
        if (!gameStart || gameOver) return;
        keys.Tell();
        if (time > 0)
        {
            // The frame that reaches 0 returns as well, and the match ends on the next one. With
            // 0.01 left and a frame of 0.02 the time becomes 0, not -0.01, and a hit before the
            // next FrameUpdate still counts.
            time = MathF.Max(time - gameMgr.Clock.FrameSeconds, 0);
            return;
        }

        gameOver = true;
        foreach (var archer in archers) archer.Bow.banShoot = true;
        Open(SettleView);
    }

    public override bool Leave()
    {
        gameMgr.Stage.Scenes.Load("Home");
        return true;
    }

    private void Open(string view) => gameMgr.Stage.Templates.Make(view);
}
