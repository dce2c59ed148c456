using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The best of a drill, and the player's own place below them.</summary>
public sealed class RankBoard : Section
{
    // Whoever is that good stands among the others too.
    private const int LastBest = 4;

    private readonly Scroll rows = new() { Name = "Rows", Spacing = 0, Share = 1 };
    private readonly RankingItem selfRankingItem = new() { Name = "Own", IsVisible = false };
    private readonly Strong message = new() { Name = "Message", Align = Alignment.MiddleCenter, Tone = Tone.Soft };
    private readonly OwnPlace own;
    private int asked;

    /// <summary>There is a board, and not only a word on why there is none.</summary>
    public bool IsFilled => !message.IsVisible;

    public RankBoard() => own = new OwnPlace(selfRankingItem) { IsVisible = false };

    /// <summary>Whoever fills it asks for this first: an answer that comes after a later question counts no more.</summary>
    public Action<RequestResult> Await()
    {
        var number = ++asked;
        Say("common_loading");
        return result =>
        {
            if (number == asked && this.Exists()) Fill(result);
        };
    }

    /// <summary>There is no board to show, and this is why.</summary>
    public void Say(string key)
    {
        rows.Clear();
        own.IsVisible = selfRankingItem.IsVisible = false;
        message.IsVisible = true;
        message.Key = key;
    }

    protected override Element Build() => new Column
    {
        Spacing = 20,
        Children =
        [
            new Card
            {
                Share = 1, Padding = new Edges(0, 8), Spacing = 0,
                Children = [new Area { Share = 1, Children = [rows, message] }],
            },
            own,
        ],
    };

    private void Fill(RequestResult result)
    {
        var board = result.Read<List<LeaderboardEntry>>();
        if (board is not { Count: > 0 })
        {
            Say(CommonConfig.StandaloneMode ? "common_needs-server"
                : LoginToken.Value == "" ? "lab_no-session" : board is null ? "lab_not-reached" : "lab_nobody");
            return;
        }

        message.IsVisible = false;
        rows.Clear();
        foreach (var entry in board)
        {
            if (entry.isSelf)
            {
                own.IsVisible = selfRankingItem.IsVisible = true;
                selfRankingItem.SetRankData(entry);
                if (entry.rank > LastBest) continue;
            }

            var row = new RankingItem();
            rows.Add(row);
            row.SetRankData(entry);
        }
    }
}
