/*
 * Shows the summary of a level and takes shots as clicks. Show copies the numbers out of the game,
 * awards the grade and binds the buttons to the game's handlers; OnFrame then counts the score up
 * to its value. Press gets the screen point of a shot and runs the Clicked handler of the button
 * under it.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace HyperspaceGame;

/// <summary>What came of a level, and the ways on. Its buttons can be shot.</summary>
public sealed class GameOverUI : Section
{
    private const float CountSeconds = 0.9f;

    // Whoever shot until the end goes on for a moment.
    private const float SecondsToNotice = 0.8f;

    private readonly Font font = new(5);
    private readonly Grade grade = new();
    private readonly Heading hitCountUI = Figure("hitCountUI"), clipsizeUI = Figure("clipsizeUI"),
        shootRate = Figure("shootRate");
    private readonly PrimaryButton BtnNext = new() { Name = "BtnNext", Key = "hunt_next", Icon = Icons.Next };
    private readonly Button BtnRestart = new() { Name = "BtnRestart", Key = "common_again", Icon = Icons.Restart };
    private readonly Button BtnLast = new() { Name = "BtnLast", Key = "common_back", Icon = Icons.Home };
    private float countedSeconds;
    /// <summary>
    /// Real time of the last Show, from which Press measures its waiting time.
    /// </summary>
    private double shownSeconds;

    /// <summary>Hits, shots and the share of hits.</summary>
    public (string Hits, string Shots, string Rate) Shown => (hitCountUI.Text, clipsizeUI.Text, shootRate.Text);

    public int Score { get; private set; }

    public void Show(GeneratingTarget game)
    {
        var shots = game.Magazine.Shots;
        IsVisible = true;
        (Score, countedSeconds, shownSeconds) = (game.score, 0, Clock.RealSeconds);
        Threshold.Over(Transform, SecondsToNotice);
        hitCountUI.Text = game.hitCount.ToString(CultureInfo.InvariantCulture);
        clipsizeUI.Text = shots.ToString(CultureInfo.InvariantCulture);
        // Without hits the share is 0, which also keeps a level without shots from dividing 0 by
        // 0. 2 hits of 3 shots give 66.67, shown as 67%.
        var share = game.hitCount == 0 ? 0 : Math.Round(100.0 * game.hitCount / shots, MidpointRounding.AwayFromZero);
        shootRate.Text = $"{share}%";
        grade.Award(game.LvCfg.GradeOf(game.score));
        // Index counts from 0, so on the last level Index + 1 equals MaxLevel and there is no next
        // one to offer.
        BtnNext.IsVisible = game.Index + 1 < GeneratingTarget.MaxLevel;
        // Handlers are assigned, not added, so a repeated Show replaces the old ones and one press
        // never runs two.
        BtnNext.Clicked = game.OnBtnNext;
        BtnRestart.Clicked = game.OnRestart;
        BtnLast.Clicked = game.OnBtnLast;
    }

    /// <param name="point">on the screen, in pixels</param>
    /// <returns>false: no button is there, or nobody has seen it yet</returns>
    public bool Press(Vector2 point)
    {
        // A shot that comes too early returns false just like one beside the buttons, so the
        // caller can't tell them apart.
        if (!IsVisible || Clock.RealSeconds - shownSeconds < SecondsToNotice) return false;
        foreach (var button in (ReadOnlySpan<PushButton>)[BtnRestart, BtnNext, BtnLast])
            if (button.IsVisible && button.Rect.Contains(point))
            {
                // The result tells that a button was met, even if it has no handler.
                button.Clicked?.Invoke();
                return true;
            }

        return false;
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Card
            {
                Place = Place.At(Alignment.MiddleCenter), IsHigh = true, Padding = new Edges(44, 28), Spacing = 18,
                Align = Alignment.UpperCenter,
                Children =
                [
                    new Row
                    {
                        Spacing = 48,
                        Children =
                        [
                            grade,
                            new Column
                            {
                                Spacing = 10, Width = 400,
                                Children =
                                [
                                    Line("time-limit_score", font), new Rule(), Line("space_hits", hitCountUI),
                                    Line("space_shots", clipsizeUI), Line("space_rate", shootRate),
                                ],
                            },
                        ],
                    },
                    new Row { Name = "WaysOn", Children = [BtnLast, BtnRestart, BtnNext] },
                ],
            },
        ],
    };

    protected override void OnStarted() => GameObject.Add(new KeyBoardNavigation());

    protected override void OnFrame()
    {
        // Reached, or equal from the start: nothing is left to count.
        if (font.Text == Score) return;
        countedSeconds += Clock.FrameSeconds;
        // The share stops at 1, so after 0.9 seconds the rounding lands on Score itself and the
        // test above ends the count.
        font.Text = (int)MathF.Round(Score * Ease.OutQuad(MathF.Min(countedSeconds / CountSeconds, 1)));
    }

    private static Heading Figure(string name)
        => new() { Name = name, Wraps = false, IsSteady = true, Align = Alignment.MiddleRight };

    private static Row Line(string key, Element value) => new()
    {
        Name = key, Spacing = 12,
        Children = [new Strong { Key = key, Tone = Tone.Soft, Share = 1, Align = Alignment.MiddleLeft }, value],
    };
}
