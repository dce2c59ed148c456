using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>Of the games that the game manager runs.</summary>
public sealed class UserGameAnalyse : GameAnalyse
{
    private static readonly Slot<PlayTotals> Sum = new(() => new PlayTotals());

    protected override PlayTotals Totals => Sum.Value;

    public static UserGameAnalyse CreateWhenGameStartAndReturn(int gameType)
        => new GameObject("UserGameAnaly").Add(new UserGameAnalyse { gameType = gameType });

    protected override void HoldGame() => GameMgr.ins?.StopGame();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (GameMgr.ins is { gameOver: true }) UploadData(isEnd: true);
    }
}
