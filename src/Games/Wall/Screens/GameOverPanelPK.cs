/*
 * Shows the result of a game for two: a column for each player with face, verdict and score.
 * UIManager.GameOver hands over the faces of the MainPanel, and ShowGameOverPanelByPK derives both
 * verdicts from the two total scores. While the panel is enabled the pointing device works with a
 * single point; OnDisabled gives the full screen back. In the three arrays index 0 is the first
 * player and index 1 the second.
 */
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>The end of a game for two: who has won, and by how much.</summary>
public sealed class GameOverPanelPK : EndPanel
{
    private readonly Body currScoreTitle = new()
    {
        Name = "text_currScoreTitle", Tone = Tone.Soft, Wraps = false, Align = Alignment.MiddleCenter,
    };
    private readonly Face[] avatars = [Portrait(1, Tone.Blue), Portrait(2, Tone.Orange)];
    private readonly Title[] results = [Verdict(1), Verdict(2)];
    private readonly Number[] scores = [Score(1), Score(2)];

    /// <param name="player1">the faces that stood over the game</param>
    public void ShowGameOverPanelByPK(Face player1, Face player2)
    {
        IsVisible = true;
        (avatars[0].Path, avatars[1].Path) = (player1.Path, player2.Path);
        currScoreTitle.Text = Words("score");
        // Both scores are taken once, so that the numbers and the verdicts below can't disagree.
        var (first, second) = (Game.TotalScore, Game.TotalScore_2P);
        scores[0].CountTo(first);
        scores[1].CountTo(second);
        // Each verdict is seen from its own player's side: 300 to 200 gives victory and defeat,
        // 200 to 200 gives draw twice.
        results[0].Text = Words(first > second ? "victory" : first < second ? "defeat" : "draw");
        results[1].Text = Words(first < second ? "victory" : first > second ? "defeat" : "draw");
        // In a draw neither is gold. The plain tone has to be set as well, because the panel is
        // used again and would keep the gold of the last winner.
        results[0].Tone = first > second ? Tone.Gold : Tone.Plain;
        results[1].Tone = first < second ? Tone.Gold : Tone.Plain;
    }

    /// <summary>
    /// Goes home at once; a game for two has no summary of the session.
    /// </summary>
    public override void OnBtnBackClick() => Stage.Scenes.Load("Home");

    protected override Element Build() => new Area
    {
        Children =
        [
            new Card
            {
                Place = Place.At(Alignment.MiddleCenter), Width = 760, IsHigh = true, Padding = new Edges(56, 36), Spacing = 16,
                Align = Alignment.UpperCenter,
                Children =
                [
                    new Row
                    {
                        Name = "Players", IsEven = true, Width = 640, Align = Alignment.LowerCenter,
                        Children =
                        [
                            Side(0),
                            // Beside the numbers.
                            new Column { Align = Alignment.UpperCenter, Children = [currScoreTitle, new Space { Height = 28 }] },
                            Side(1),
                        ],
                    },
                    WaysOn(),
                ],
            },
        ],
    };

    // The pointer of one player chooses.
    protected override void OnEnabled()
    {
        // The base class registers the panel with the mouse simulation; without this call the
        // override would drop that.
        base.OnEnabled();
        InfraredDemo.ins?.SetSinglePoint(true, ScreenPointType.None);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // With the scene goes the game for two.
        if (this.Exists()) InfraredDemo.ins?.SetSinglePoint(false, ScreenPointType.FullScreen);
    }

    private static Face Portrait(int player, Tone ring) => new() { Name = $"AvatarPlayer{player}", Size = 96, Ring = ring };

    private static Title Verdict(int player)
        => new() { Name = $"text_ResultPlayer{player}", Wraps = false, Align = Alignment.MiddleCenter };

    private static Number Score(int player)
        => new(Lettering.Display) { Name = $"text_currScorePlayer{player}", Wraps = false, Align = Alignment.MiddleCenter };

    /// <summary>
    /// Counts from 0, as an index into the arrays, whereas Portrait, Verdict and Score count
    /// players from 1 for their names.
    /// </summary>
    private Column Side(int player)
        => new() { Align = Alignment.UpperCenter, Spacing = 12, Children = [avatars[player], results[player], scores[player]] };
}
