using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Accounts;

namespace Fletchwise.Game.App.Records;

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

    public void UploadData(bool isEnd)
    {
        if (record.IsEnded) return;
        if (isEnd && record.End()) Totals.allTimeSecond += duration;
        try { LoginMgr.Session?.Call("UserGameAnalyseComp.uploadUserGameRecord", gameType, startTime, (int)duration); }
        catch (Exception exception) { Log.Error("The record of the game can't be sent", exception); }
    }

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
}
