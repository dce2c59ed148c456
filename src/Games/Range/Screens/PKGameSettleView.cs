using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Who has won a match, and by how many set points.</summary>
[Template(TargetMatch.SettleView)]
public sealed class PKGameSettleView : GameSettleView
{
    /// <summary>The same two players once more.</summary>
    public override void OnClick_Again()
    {
        GameAssistUI.ins?.recordPlayerRecordsWhenGameTryAgain();
        if (GlobalData.pkMatchType == PKMatchType.OnlinePK) AskForRematch();
        else Stage.Scenes.Load("Game");
    }

    protected override Element Build()
    {
        var match = GameMgr.ins?.gameMode as TargetMatch ?? throw new InvalidOperationException("pkMatchType Error");
        var res = match.Settle();
        return new Area
        {
            Children =
            [
                new Shade(),
                new Card
                {
                    Place = Place.At(Alignment.MiddleCenter), IsHigh = true, Padding = new Edges(48, 40), Spacing = 32,
                    Align = Alignment.UpperCenter,
                    Children =
                    [
                        new Row
                        {
                            Name = "Players", Spacing = 12,
                            Children = [Player(0, (string)res[0]), Points(match.totalScores), Player(1, (string)res[1])],
                        },
                        WaysOn(),
                    ],
                },
            ],
        };
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (GlobalData.pkMatchType == PKMatchType.OnlinePK && GameMgr.ins?.gameMode?.Settle() is { } res)
            TellWinner(Array.IndexOf(res, TargetMatch.Win));
    }

    private static Column Player(int player, string result)
    {
        var number = player + 1;
        return new Column
        {
            Name = $"Player{number}", Width = 220, Spacing = 20, Align = Alignment.UpperCenter,
            Children =
            [
                new Space { Height = 4 },
                new Face { Name = $"Avatar{number}", Size = 120, Ring = player == 0 ? Tone.Blue : Tone.Orange }.ShowingPlayer(player),
                new Heading { Name = $"Name{number}", Text = MatchPlayers.NameOf(player), Align = Alignment.MiddleCenter },
                result switch
                {
                    TargetMatch.Win => new Chip { Name = $"Win{number}", Key = "pk_win", Icon = Icons.Trophy, Tone = Tone.Gold },
                    TargetMatch.Loss => new Chip { Key = "pk_lose" },
                    _ => new Chip { Key = "pk_draw" },
                },
            ],
        };
    }

    private static Column Points(int[] points) => new()
    {
        Name = "Points", Spacing = 0, Align = Alignment.UpperCenter,
        Children =
        [
            new Body { Key = "pk_set-points", Tone = Tone.Soft },
            new Row
            {
                Spacing = 20,
                Children =
                [
                    new Number { Name = "Score1", Value = points[0] },
                    new Display { Text = ":" },
                    new Number { Name = "Score2", Value = points[1] },
                ],
            },
        ],
    };
}
