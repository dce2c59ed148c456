/*
 * Plays the call of the player on turn, and in front of it a sign with the number of a new set.
 * Build lays the hidden sign over the base view; OnStarted puts both animations on one storyboard,
 * the sign first.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Calls the next player of a match, and before him announces each new set.</summary>
[Template(TargetMatch.ReadyView)]
public sealed class PKGameReadyView : TurnCall
{
    /// <summary>The number of the text that counts the sets.</summary>
    public const int SetText = 115;

    private readonly Display round = new() { Wraps = false };
    private readonly Glass sign;

    public PKGameReadyView() => sign = new Glass
    {
        Name = "Round", Padding = new Edges(56, 20), Place = Place.At(Alignment.MiddleCenter), IsVisible = false,
        Children = [round],
    };

    protected override Element Build() => new Area { Children = [base.Build(), sign] };

    protected override void OnStarted()
    {
        if (GameMgr.ins?.gameMode is not TargetMatch match) throw new InvalidOperationException("pkMatchType Error");
        var story = Stage.Tweens.Storyboard();
        // The match remembers the last set announced, as this view is made anew for a call. With 1
        // shown and set 2 begun the sign appears; at the next call both are 2, and only the player
        // is called.
        if (match.showRoundValue < match.round)
        {
            match.showRoundValue = match.round;
            Announce(match.round, story);
        }

        Call(match.PlayerOnTurn, story);
    }

    private void Announce(int number, Storyboard story)
    {
        var size = sign.Transform;
        round.Text = TextAutoLanguage.GetText(SetText, number);
        sign.IsVisible = true;
        size.LocalScale = Vector3.Zero;
        // Grows from nothing to a tenth too large, settles at full size and fades: 0.6 + 0.6 +
        // 0.3, so 1.5 seconds.
        story.Next(size.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.6f))
            .Next(size.ScaleTo(1, 0.6f))
            .Next(sign.GameObject.Add(new CanvasGroup()).FadeTo(0, 0.3f));
    }
}
