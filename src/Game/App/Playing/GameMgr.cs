using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.App.Playing;

/// <summary>Runs the game of an archery or hunting scene, and stops its time while somebody holds a locker.</summary>
public sealed class GameMgr : Component
{
    /// <summary>Of the next or the present game scene.</summary>
    public static int gameType;

    /// <summary>Picked on the home screen; its next screens read it.</summary>
    public static int judgmentGameType;

    /// <summary>The clock of the time-limit game stands still.</summary>
    public static bool turnOffTimer;

    /// <summary>The time-limit game goes back to the device page when the infrared guide is done.</summary>
    public static bool bNavBack;

    /// <summary>The player chooses a distance and sees the guides.</summary>
    public static bool bShowDistance;

    /// <summary>Once: the view that hides itself clears it.</summary>
    public static bool HideTargetView;

    /// <summary>Once: the board that hides itself clears it.</summary>
    public static bool HideBillboard;

    public static int ButtonCount;

    private readonly HashSet<object> gamePauseLockers = [];

    static GameMgr() => ClearFlags();

    /// <summary>null: no archery or hunting scene stands</summary>
    public static GameMgr? ins { get; private set; }

    /// <summary>Bows lower their cameras and flying arrows vanish.</summary>
    public Action? onStopGame;

    public bool gameOver { get; private set; }

    public bool gamePause => gamePauseLockers.Count > 0;

    /// <summary>As when the game starts.</summary>
    public static void ClearFlags()
    {
        gameType = judgmentGameType = ButtonCount = 0;
        HideTargetView = HideBillboard = false;
        ClearFlagsOfOneGame();
    }

    public void StopGame()
    {
        gameOver = true;
        onStopGame?.Invoke();
    }

    public void addLockerForGamePause(object locker)
    {
        gamePauseLockers.Add(locker);
        Clock.Scale = 0;
    }

    public void removeLockerForGamePause(object locker)
    {
        gamePauseLockers.Remove(locker);
        if (!gamePause) Clock.Scale = 1;
    }

    public void clearLockerForGamePause()
    {
        gamePauseLockers.Clear();
        Clock.Scale = 1;
    }

    protected override void OnCreated() => ins = this;

    protected override void OnDestroyed()
    {
        ClearFlagsOfOneGame();
        clearLockerForGamePause();
        if (ins == this) ins = null;
    }

    private static void ClearFlagsOfOneGame()
    {
        turnOffTimer = bNavBack = false;
        bShowDistance = true;
    }
}
