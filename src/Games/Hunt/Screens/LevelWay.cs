/*
 * Draws the links between neighbouring stops as rows of round plates, dense and green for those
 * already passed, sparse and faint for the others.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>The way from level to level: a trodden path as far as the player has come, footprints from there on.</summary>
internal sealed class LevelWay : Element
{
    private const float Units = 16;
    /// <summary>
    /// Steps per link, not plates: the loop runs from 1 to one below, which gives 25 and 8 plates
    /// and leaves the stops themselves free.
    /// </summary>
    private const int StepsOfPath = 26, Footprints = 9;

    /// <summary>From the middle.</summary>
    public required Vector2[] Stops { get; init; }

    public required int Passed { get; init; }

    protected override void Compose(Surround surround)
    {
        // Fewer than two stops have no link, so nothing is drawn.
        for (var i = 0; i + 1 < Stops.Length; i++)
        {
            // Link i leads from stop i to the next. With Passed at 2, links 0 and 1 are trodden.
            var isTrodden = i < Passed;
            var (steps, color) = isTrodden ? (StepsOfPath, surround.Theme.Green) : (Footprints, surround.Theme.InkFaint);
            for (var step = 1; step < steps; step++) AddStep(Along(Stops[i], Stops[i + 1], step / (float)steps), color);
        }
    }

    /// <summary>
    /// X advances evenly while Y is eased, so a link bends instead of running straight.
    /// </summary>
    private static Vector2 Along(Vector2 from, Vector2 to, float share)
        => new(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, Noise.Ease(share)));

    private void AddStep(Vector2 place, Color color)
        => Add("Step", RectTransform.Standing(Alignment.MiddleCenter, Units, Units, place.X, place.Y),
            new Plate { Color = color, Radius = Units / 2, IsHitTarget = false });
}
