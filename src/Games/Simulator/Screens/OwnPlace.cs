/*
 * Draws a framed plate on its own object and raises the given row inside it.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Frames the player's own row in his colour.</summary>
internal sealed class OwnPlace(RankingItem row) : Element
{
    private const float RadiusUnits = 28, FrameUnits = 4;

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate
        {
            Color = surround.Theme.Card, Radius = RadiusUnits, Frame = surround.Theme.Blue, FrameWidth = FrameUnits,
            IsHitTarget = false,
        });
        // Lets the plate's object size the row, which is raised straight into its transform.
        GameObject.Add(new VerticalLayout { ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = true });
        // The row is told that it is on a card and in an upright flow, since the plate here takes
        // the part of both.
        row.Raise(Transform, surround with { IsOnCard = true, Flow = Axis.Upright });
    }
}
