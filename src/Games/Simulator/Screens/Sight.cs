/*
 * Builds an aiming mark from shapes centred on one point. Compose is sealed to keep the order: the
 * subclass draws its surroundings first, through Disc, Ring and Put, and the point's three discs
 * follow on top. Shapes from Disc and Ring take no hits; whoever calls Put directly decides that
 * for its graphic.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>A picture round the point that the weapon points at. Light between dark lines, it shows on every ground.</summary>
internal abstract class Sight : Element
{
    private const float PointUnits = 14, RimUnits = 3;

    protected static readonly Color Light = Color.White, Dark = Theme.Day.Ink;

    protected Sight()
    {
        // Stays hidden until its owner shows it.
        IsVisible = false;
    }

    protected sealed override void Compose(Surround surround)
    {
        Draw();
        // Diameters of 23, 20 and 14 leave a dark edge of 1.5 and a light rim of 3 round the red.
        Disc("PointHairline", PointUnits + 3 * RimUnits, Dark);
        Disc("PointRim", PointUnits + 2 * RimUnits, Light);
        Disc("Point", PointUnits, Theme.Day.Red);
    }

    /// <summary>All but the point itself.</summary>
    protected abstract void Draw();

    protected void Disc(string name, float diameter, Color color)
        => Put(name, new Vector2(diameter), new Plate { Radius = diameter / 2, Color = color, IsHitTarget = false });

    protected void Ring(string name, float diameter, float width, Color color)
        => Put(name, new Vector2(diameter), new Arc { Width = width, Color = color, IsHitTarget = false });

    protected void Put(string name, Vector2 size, Graphic graphic, Vector2 at = default)
        => Add(name, RectTransform.Standing(Alignment.MiddleCenter, size.X, size.Y, at.X, at.Y), graphic);
}
