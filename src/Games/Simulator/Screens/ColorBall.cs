/*
 * Draws a round button with a disc of the given colour in it and a tick over that. A click only
 * calls Clicked; whoever owns the ball has to set IsChosen on it and on its neighbours.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A colour to choose, with a tick when it is chosen.</summary>
internal sealed class ColorBall : Section
{
    private const float Units = 76, BallUnits = 52;

    private readonly Symbol tick = new() { Icon = Icons.Check, Size = 34, Place = Place.At(Alignment.MiddleCenter) };

    public required Color Color { get; init; }

    public required Action Clicked { get; init; }

    public bool IsChosen { set => tick.IsVisible = value; }

    /// <summary>
    /// The padding is (76 - 52) / 2 = 12 on each side, and half of 76 as radius makes the button a
    /// circle.
    /// </summary>
    protected override Element Build() => new CardButton
    {
        Padding = (Units - BallUnits) / 2, Radius = Units / 2, Clicked = Clicked,
        Children = [new Area { Width = BallUnits, Height = BallUnits, Children = [new Ball(Color), tick] }],
    };

    private sealed class Ball(Color color) : Element
    {
        /// <summary>
        /// No hit target, so that the button around it gets the click.
        /// </summary>
        protected override void Compose(Surround surround)
            => GameObject.Add(new Plate { Color = color, Radius = BallUnits / 2, IsHitTarget = false });
    }
}
