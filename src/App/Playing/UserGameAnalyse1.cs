using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>Of the small games, which run themselves.</summary>
public sealed class UserGameAnalyse1 : GameAnalyse
{
    private static readonly Slot<UserGameAnalyse1?> sole = new(static () => null);
    private static readonly Slot<PlayTotals> Sum = new(() => new PlayTotals());

    /// <summary>null: no small game runs</summary>
    public static UserGameAnalyse1? Instance { get => sole.Value; private set => sole.Value = value; }

    public string? targetScene => GameCards.Of(gameType)?.Scene;

    protected override PlayTotals Totals => Sum.Value;

    public static UserGameAnalyse1 CreateWhenGameStartAndReturn(int gameType)
        => new GameObject("UserGameAnaly1").Add(new UserGameAnalyse1 { gameType = gameType });

    public bool IsTargetScene() => Stage.Scenes.Active.Name == targetScene;

    protected override void HoldGame() => Clock.Hold(this);

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }
}
