/*
 * Tests separate parts of the simulator's screens without running a whole game: radar ratings,
 * colour gradients, display settings and the leaderboard. Tests that need engine objects open a
 * Stage of their own and dispose of it at the end, so that nothing is carried from one to the
 * next. The gradient is read from the vertices of the small Strip graphic, and the board is fed
 * with replies built by Answer.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class ScreenPartTests
{
    /// <summary>
    /// The first stage rates 0 and the last 1, whichever of them is larger: 75 lies three quarters
    /// of the way from 0 to 100, and 2.5 three quarters of the way from 10 down to 0. Values beyond
    /// the end stop at 1. Equal stages, a single one, or a value that is no number give 0 instead
    /// of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(75, 0.75f, new[] { 0f, 50, 100 })]
    [InlineData(2.5f, 0.75f, new[] { 10f, 5, 0 })] // less is better
    [InlineData(120, 1, new[] { 0f, 50, 100 })]
    [InlineData(5, 0, new[] { 5f, 5 })]
    [InlineData(5, 0, new[] { 1f })]
    [InlineData(float.NaN, 0, new[] { 0f, 1 })]
    public void TheRadarRatesAValueByItsStages(float value, float rate, float[] stages)
        => Assert.Equal(rate, new GraphData("", "", value, stages).Rate, 4);

    /// <summary>
    /// The red of the first colour is 200 and of the second 0, so the three numbers show the mix at
    /// the bottom, middle and top of the strip. A range of 0.5 stops halfway at 100, and flipping
    /// starts from the other colour. Horizontally the three corners share one x in the middle of
    /// the mesh, so they are equal.
    /// </summary>
    [Theory]
    [InlineData(Dir.Vertical, 0, false, 0, 100, 200)]
    [InlineData(Dir.Horizontal, 0, false, 100, 100, 100)]
    [InlineData(Dir.Vertical, 0.5f, false, 0, 50, 100)]
    [InlineData(Dir.Vertical, 0.5f, true, 200, 150, 100)]
    public void AGradientRunsFromTheSecondColourToTheFirst(
        Dir dir, float range, bool isFlip, byte below, byte between, byte above)
    {
        using var stage = new Stage();
        var strip = new Strip();
        _ = new GameObject("Strip", new RectTransform())
        {
            With =
            [
                strip,
                new Gradient
                {
                    dir = dir, range = range, isFlip = isFlip, color1 = new Tint(200, 0, 0), color2 = new Tint(0, 0, 0),
                },
            ],
        };

        Assert.Equal([below, between, above], strip.Mesh.Vertices[..3].ToArray().Select(vertex => vertex.Color.R));
    }

    [Fact]
    public void DisplaySettingsAreWrittenAtOnceAndStayInTheirRange()
    {
        using var stage = new Stage();
        var settings = ScreenEffectManager.GetInstance();
        var effect = new GameObject().Add(new ScreenEffect());
        settings.InitManager();
        VirtualMouse.GetInstance().InitManager();
        // Initialising alone has stored the defaults, before anything was set.
        Assert.Equal((1, 1), (stage.Store.Number("Brightness"), stage.Store.Number("Saturation")));
        Assert.Equal((0, 0), (stage.Store.Whole("TargetColorIndex", -1), stage.Store.Whole("TacticalMode", -1)));

        // Both values lie outside the range from 0 to 4 and are stored as its ends.
        settings.SetBrightness(5);
        settings.SetSaturation(-1);

        // The fallback of 9 tells a stored 0 from a missing entry.
        Assert.Equal((4, 0), (stage.Store.Number("Brightness"), stage.Store.Number("Saturation", 9)));
        Assert.Equal((4, 0), (effect.Brightness, effect.Saturation));
    }

    [Fact]
    public void ABoardShowsTheNewestAnswerAndThePlayersOwnPlace()
    {
        using var stage = new Stage();
        var board = new RankBoard();
        Sheets.Make("Screen", board, Theme.Night);
        var (first, second, third) = (board.Await(), board.Await(), board.Await());

        // The replies come in the wrong order. Once the third request is answered, the two older
        // replies must change nothing, not even the empty one, which would clear the board.
        third(Answer(("Ann", 1, false), ("Me", 12, true)));
        first(Answer(("Old", 1, false)));
        second(Answer());
        stage.Step(0);
        // At rank 12 the player is missing from the list and appears only in the row of his own.
        // At rank 2, below, he appears in both.
        Assert.Equal("Ann, own Me", Shown());

        board.Await()(Answer(("Ann", 1, false), ("Me", 2, true), ("<Bo", 3, false)));
        stage.Step(0);
        // The angle bracket in a name is replaced by a similar character.
        Assert.Equal("Ann, Me, ‹Bo, own Me", Shown());

        board.Await()(new RequestResult());
        stage.Step(0);
        Assert.Equal("lab_no-session", stage.FindAll<Label>().Single(label => label.Name == "Message").Key);

        string Shown()
        {
            var names = stage.FindAll<Label>().FindAll(static label => label.Name == "UserName").ConvertAll(label => label.Text);
            // The last such label is the player's own row, so it is marked to tell it from the
            // list.
            names[^1] = "own " + names[^1];
            return string.Join(", ", names);
        }
    }

    private static RequestResult Answer(params (string Name, int Rank, bool IsSelf)[] rows) => new()
    {
        code = 0,
        data = Json.ToElement(Array.ConvertAll(rows, static row
            => new LeaderboardEntry { userName = row.Name, rank = row.Rank, isSelf = row.IsSelf })),
    };

    /// <summary>Three corners on a line that rises, and one on the right.</summary>
    private sealed class Strip : Graphic
    {
        protected override void Fill(CanvasMesh mesh)
        {
            for (var i = 0; i < 3; i++) mesh.AddVertex(new(0, i), Color);
            // These two corners widen the mesh to x from -2 to 2, which puts the three corners at
            // x = 0 exactly in its middle.
            mesh.AddVertex(new(2, 0), Color);
            mesh.AddVertex(new(-2, 0), Color);
        }
    }
}
