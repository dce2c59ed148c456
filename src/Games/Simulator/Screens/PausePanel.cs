/*
 * Shows a veil and, in the middle, a card with three buttons. It neither stops nor resumes
 * anything: each button only calls the action that its owner handed in.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The drill stands still: go on, begin anew, or leave it.</summary>
internal sealed class PausePanel : Section
{
    private const float Units = 460;

    /// <summary>
    /// The panel does not hide itself on a click, so whatever should happen to it belongs in these
    /// actions.
    /// </summary>
    public required Action Continue { get; init; }

    public required Action Replay { get; init; }

    public required Action Exit { get; init; }

    /// <summary>
    /// The veil stands before the card in the list, so that it covers what is behind the panel and
    /// not the card.
    /// </summary>
    protected override Element Build() => new Area
    {
        Children =
        [
            new Veil(),
            new Card
            {
                Width = Units, Padding = 32, Spacing = 20, Place = Place.At(Alignment.MiddleCenter),
                Children =
                [
                    new Title { Key = "lab_paused", Align = Alignment.MiddleCenter },
                    new PrimaryButton { Key = "common_continue", Icon = Icons.Play, Clicked = Continue },
                    new Button { Key = "common_again", Icon = Icons.Restart, Clicked = Replay },
                    new Button { Key = "lab_to-drills", Icon = Icons.Drill, Clicked = Exit },
                ],
            },
        ],
    };
}
