/*
 * Sets out the outcome of a match in one row: player 0, the points of both, player 1. Build puts
 * it together from the properties given at creation, and MatchPlayers supplies face and name,
 * whether the two sat at one machine or at two. A chip with the verdict stands under each name
 * unless Winner is null.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>Two players after their match: what each has reached, and who has won.</summary>
public sealed class MatchResult : Section
{
    /// <summary>What is counted, as a text key.</summary>
    public required string Key { get; init; }

    /// <summary>
    /// Indexed by player, so it needs a value at 0 and at 1.
    /// </summary>
    public required float[] Points { get; init; }

    public string Format { get; init; } = "0";

    /// <summary>0 or 1; less than 0: it is a draw; null: they played together</summary>
    public required int? Winner { get; init; }

    protected override Element Build()
        => new Row { Name = "Players", Spacing = 12, Children = [Player(0), Score(), Player(1)] };

    private Column Player(int player)
    {
        // Players count from 0 in the data but from 1 in element names: player 0 has Name1, Score1
        // and Win1.
        var number = player + 1;
        return new Column
        {
            Name = $"Player{number}", Width = 220, Spacing = 20, Align = Alignment.UpperCenter,
            Children =
            [
                new Space { Height = 4 },
                new Face { Name = $"Avatar{number}", Size = 120, Ring = player == 0 ? Tone.Blue : Tone.Orange }
                    .ShowingPlayer(player),
                new Heading { Name = $"Name{number}", Text = MatchPlayers.NameOf(player), Align = Alignment.MiddleCenter },
                .. Winner is { } winner ? [Verdict(player, winner)] : Array.Empty<Element>(),
            ],
        };
    }

    /// <summary>
    /// With winner 1, player 0 gets pk_lose and player 1 pk_win. A winner of -1 matches neither, so
    /// both get pk_draw.
    /// </summary>
    private static Chip Verdict(int player, int winner)
        => winner == player
            ? new Chip { Name = $"Win{player + 1}", Key = "pk_win", Icon = Icons.Trophy, Tone = Tone.Gold, IsLarge = true }
            : new Chip
            {
                Name = $"{(winner < 0 ? "Draw" : "Lose")}{player + 1}", Key = winner < 0 ? "pk_draw" : "pk_lose", IsLarge = true,
            };

    /// <summary>
    /// Both figures turn narrow together: at 99 to 100 the 99 does so too, since the test looks at
    /// all points.
    /// </summary>
    private Number Reached(int player) => new()
    {
        Name = $"Score{player + 1}", Format = Format, Value = Points[player],
        // With a digit more, both together would be as wide as the screen.
        IsNarrow = Array.Exists(Points, static points => points >= 100),
    };

    private Column Score() => new()
    {
        Name = "Points", Spacing = 0, Align = Alignment.UpperCenter,
        Children =
        [
            new Body { Key = Key, Tone = Tone.Soft },
            new Row
            {
                Spacing = 20,
                Children =
                [
                    Reached(0), new Display { Text = ":" }, Reached(1),
                ],
            },
        ],
    };
}
