/*
 * Hands itself to the archer as ReachTip when created, so that ArcFlight can call ShowOutTip for a
 * shot that falls short; the tip shows, fades, then goes off.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Says that the arrow can't reach what was aimed at.</summary>
public sealed class AimLoadChecker(Marksman archer) : Component
{
    private const float ShownSeconds = 3, FadeSeconds = 1;

    private Tween? shown; // null: nothing was said yet

    public required GameObject outTip { get; init; }

    public void ShowOutTip()
    {
        // Before the tip is switched on: an earlier storyboard still running would fade and hide
        // it too soon.
        shown?.Complete();
        outTip.IsSwitchedOn = true;
        var group = outTip.GetOrAdd<CanvasGroup>();
        group.Alpha = 1;
        shown = Stage.Tweens.Storyboard()
            .Wait(ShownSeconds)
            .Next(group.FadeTo(0, FadeSeconds))
            .Next(() => outTip.IsSwitchedOn = false)
            .Unscaled().On(outTip);
    }

    protected override void OnCreated() => archer.ReachTip = this;
}
