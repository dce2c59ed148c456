using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Playing;

/// <summary>Keeps the record of the game that runs, and reports it to the server every minute and at its end.</summary>
public abstract class GameAnalyse : Component
{
    private readonly PlayRecord record = new();
    private double startSeconds;
    private long startTime;

    public int gameType { get; protected init; }

    /// <summary>In seconds of real time.</summary>
    public float duration => record.DurationSeconds;

    public int shootingCount => record.Shots;

    public bool gameIsEnd => record.IsEnded;

    protected abstract PlayTotals Totals { get; }

    /// <summary>The summary was shown, or will not be.</summary>
    public void onResetOverlayData() => Totals.Reset();

    public void onShootEvent() => changeShootingCount(1);

    /// <returns>the shots of this game</returns>
    public int changeShootingCount(int v)
    {
        Totals.allShootingCount += v;
        return record.Shots += v;
    }

    public virtual void UploadData(bool isEnd)
    {
        if (record.IsEnded) return;
        if (isEnd && record.End()) Totals.allTimeSecond += duration;
        if (CommonConfig.StandaloneMode) return;
        // Each report tells of the whole game so far, and takes the place of the one before.
        try
        {
            Outbox.Instance.Send(
                Outbox.AboutGame + startTime, "UserGameAnalyseComp.uploadUserGameRecord", gameType, startTime, (int)duration);
        }
        catch (Exception exception)
        {
            Log.Error("The record of the game can't be sent", exception);
        }
    }

    /// <param name="callback">leaves the game, when the player has seen how long and how often they shot</param>
    public void showResultView(Action callback)
    {
        UploadData(isEnd: true);
        var (seconds, shots) = ((int)Totals.allTimeSecond, Totals.allShootingCount);
        Totals.Reset();
        if (CommonConfig.StandaloneModeOrPlatformB)
        {
            callback();
            return;
        }

        HoldGame();
        try { ShowSummary(seconds, shots, callback); }
        catch (Exception exception)
        {
            // A player must get out of a game that stands still.
            Log.Error("The summary of the game can't be shown", exception);
            callback();
        }
    }

    /// <summary>Keeps the game from going on behind its summary.</summary>
    protected abstract void HoldGame();

    protected override void OnCreated()
    {
        startSeconds = Clock.RealSeconds;
        startTime = Clock.UnixMilliseconds;
    }

    protected override void OnFrame()
    {
        if (record.PlayUntil((float)(Clock.RealSeconds - startSeconds))) UploadData(isEnd: false);
    }

    protected override void OnDestroyed() => UploadData(isEnd: true);

    private void ShowSummary(int seconds, int shots, Action callback)
    {
        // Free practice has no name in the table: its session counts all the same.
        var game = TextureMgr.ins.GetGameInfos(gameType);
        if (game is null && gameType != GameTypes.FreePractice) Log.Error("缺少GameInfo信息");

        var view = ViewManager2.getObjectAndShowView(ViewManager2.Path_GameResultView).Need<IGameResultView>();
        view.setGameResultInfo(game?.textId ?? "", seconds, shots);
        view.OnBackClicked += callback;
    }
}
