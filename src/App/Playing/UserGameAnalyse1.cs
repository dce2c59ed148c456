using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>Of the small games, which run themselves: <see cref="GameCard.Begin"/> makes it.</summary>
public sealed class UserGameAnalyse1 : GameAnalyse
{
    private static readonly Slot<UserGameAnalyse1?> sole = new(static () => null);
    private static readonly Slot<PlayTotals> Sum = new(() => new PlayTotals());

    private int unsent; // points that the server doesn't know of yet

    /// <summary>What the log says of points that are sent.</summary>
    public required Func<int, string> Tells { get; init; }

    /// <summary>null: no small game runs</summary>
    public static UserGameAnalyse1? Instance { get => sole.Value; private set => sole.Value = value; }

    public string? targetScene => GameCards.Of(gameType)?.Scene;

    protected override PlayTotals Totals => Sum.Value;

    public static UserGameAnalyse1 CreateWhenGameStartAndReturn(int gameType, Func<int, string> tells)
        => new GameObject("UserGameAnaly1").Add(new UserGameAnalyse1 { gameType = gameType, Tells = tells });

    public void Earn(int points) => unsent += points;

    public override void UploadData(bool isEnd)
    {
        // Whichever way leads out, what was reached counts.
        if (isEnd) SendPoints();
        base.UploadData(isEnd);
    }

    /// <summary>Sends what was reached since the last time.</summary>
    public void SendPoints()
    {
        if (unsent < 1) return;
        Log.Info(Tells(unsent));
        RankComp.Instance.uploadSinglePlayerGameRes(unsent);
        unsent = 0;
    }

    public bool IsTargetScene() => Stage.Scenes.Active.Name == targetScene;

    protected override void HoldGame() => Clock.Hold(this);

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }
}
