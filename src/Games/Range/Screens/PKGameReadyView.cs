using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Hands the bow to the next player of a match, and announces each new set. When it is over, the bow is ready.</summary>
[Template(TargetMatch.ReadyView)]
public sealed class PKGameReadyView : ViewBase
{
    /// <summary>The number of the text that counts the sets.</summary>
    public const int SetText = 115;

    private static readonly Slot<PKGameReadyView?> sole = new(static () => null);

    private readonly Curtain mask = new() { Name = "Mask" };
    private readonly Area panel = new() { Name = "Panel", IsVisible = false };
    private readonly Display round = new() { Wraps = false };
    private readonly Glass sign;

    public PKGameReadyView() => sign = new Glass
    {
        Name = "Round", Padding = new Edges(56, 20), Place = Place.At(Alignment.MiddleCenter), IsVisible = false,
        Children = [round],
    };

    /// <summary>null: nobody is called</summary>
    public static PKGameReadyView? ins { get => sole.Value; private set => sole.Value = value; }

    protected override Theme Theme => Theme.Night;

    protected override int? SortOrder => ViewOrder.Turn;

    protected override Element Build() => new Area { Children = [panel, mask, sign] };

    protected override void OnCreated()
    {
        // The one before hands the bow to nobody any more.
        ins?.GameObject.Destroy();
        ins = this;
        ArmBow.ins?.Hide();
    }

    protected override void OnStarted()
    {
        if (GameMgr.ins?.gameMode is not TargetMatch match) throw new InvalidOperationException("pkMatchType Error");
        panel.Add(MatchPlayers.Call(match.PlayerOnTurn));

        var story = Stage.Tweens.Storyboard();
        if (match.showRoundValue < match.round)
        {
            match.showRoundValue = match.round;
            Announce(match.round, story);
        }

        story.Next(mask.FadeTo(1, 0.5f))
            .Next(() => panel.IsVisible = true)
            .Next(mask.FadeTo(0, 1))
            .Wait(1)
            .Next(panel.Transform.ScaleTo(new Vector3(0, 1, 1), 0.4f))
            .Next(() => HandOver(match))
            .On(this);
    }

    private void Announce(int number, Storyboard story)
    {
        var size = sign.Transform;
        round.Text = TextAutoLanguage.GetText(SetText, number);
        sign.IsVisible = true;
        size.LocalScale = Vector3.Zero;
        story.Next(size.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.6f))
            .Next(size.ScaleTo(1, 0.6f))
            .Next(sign.GameObject.Add(new CanvasGroup()).FadeTo(0, 0.3f));
    }

    private void HandOver(TargetMatch match)
    {
        GameObject.Destroy();
        ArmBow.ins?.Show();
        match.UnbanBowReady();
    }
}
