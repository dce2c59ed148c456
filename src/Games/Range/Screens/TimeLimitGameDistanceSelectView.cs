using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Range.Screens;

/// <summary>Before a timed game: how far away the target shall stand.</summary>
[Template(TimeLimitGameMode.DistanceView)]
public sealed class TimeLimitGameDistanceSelectView : DistanceChoice
{
    private static readonly Slot<TimeLimitGameDistanceSelectView?> sole = new(static () => null);

    /// <summary>A distance was chosen, or is about to be: the guide for new players listens.</summary>
    public Action? action_OnClickSelectDistance;

    /// <summary>null: the player is not choosing</summary>
    public static TimeLimitGameDistanceSelectView? ins { get => sole.Value; private set => sole.Value = value; }

    protected override void OnCreated()
    {
        ins = this;
        base.OnCreated();
    }

    protected override Element? Note(int meters)
    {
        var best = BestScore.At(meters);
        return new Body
        {
            Key = best > 0 ? "distance_best" : "distance_not-played", Arguments = [Rings.Write(best)],
            Align = Alignment.MiddleCenter, Tone = Tone.Soft,
        };
    }

    protected override void Choose(int meters)
    {
        TimeLimitGameMode.distance = meters;
        (GameMgr.ins?.gameMode as TimeLimitGameMode)?.ConfirmSelectedTargetDistance();
        action_OnClickSelectDistance?.Invoke();
    }
}
