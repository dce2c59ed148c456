/*
 * Draws a round stop whose look follows from Ahead: finished with a tick, current and larger, or
 * locked. Compose raises the number, swaps it for the player's face where he stands, dresses the
 * button and adds the sign. Number, Ahead and Player are set only at creation, so another state
 * takes a new button.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>One stop on a way that is taken step by step: behind the player, where he stands, or still ahead.</summary>
public sealed class StepButton : PushButton
{
    private const float Units = 148, StandingUnits = 200, RingUnits = 10;

    public required int Number { get; init; }

    /// <summary>Less than 0: behind; 0: the player stands here; more: still ahead</summary>
    public required int Ahead { get; init; }

    /// <summary>Who stands here; null: only the number shows</summary>
    public Face? Player { get; init; }

    /// <summary>
    /// Half of this is the radius given to Dress, which makes a circle: 100 where the player
    /// stands, else 74.
    /// </summary>
    private float Size => Ahead == 0 ? StandingUnits : Units;

    protected override string UsualName => $"Step{Number}";

    public override Extent Wants(Axis axis) => new(Size, Size, -1);

    protected override void Compose(Surround surround)
    {
        var within = surround with { Flow = null };
        var number = new Number(Lettering.Display) { Value = Number, Wraps = false, Place = Place.At(Alignment.MiddleCenter) };
        number.Raise(Transform, within);
        if (Ahead == 0 && Player is not null)
        {
            // The hidden number is not handed to Dress, so the skin has no ink to colour here.
            number.IsVisible = false;
            Player.Raise(Transform, within);
            Dress(new Coat(Color.White, Theme.Gold, Theme.OnGold, Theme.Gold, FrameWidth: RingUnits), Size / 2, surround);
            return;
        }

        var coat = Ahead < 0 ? new Coat(Theme.On, surround.Theme.Pressed, Color.White) : Coat.Secondary(surround);
        Dress(coat, Size / 2, surround, number);
        // A current stop without a Player gets here too: it shows its number at the large size,
        // with no sign.
        if (Ahead != 0) AddSign(Ahead < 0);
    }

    private void AddSign(bool isDone)
    {
        var disc = Add(isDone ? "Passed" : "Locked", RectTransform.Standing(Alignment.LowerRight, 52, 52, -6, 2), new Plate
        {
            Color = isDone ? Color.White : Theme.Night.Page, Radius = 26, IsHitTarget = false,
        });
        var sign = new Symbol { Icon = isDone ? Icons.Check : Icons.Lock, Size = 28, Place = Place.At(Alignment.MiddleCenter) };
        // The sign follows its disc, not the screen: Day on the white one, Night on the dark one.
        sign.Raise(disc.Transform, new Surround(isDone ? Theme.Day : Theme.Night));
    }
}
