using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// A drawing in which groups move as "animateTransform" and "animate" say, so that a browser shows what players see.
/// It comes apart into the ground and what lies above it, each part cut to what is drawn of it.
/// </summary>
public sealed class MovingDrawing
{
    // So that the edge of a part that turns stays soft.
    private const int RimUnits = 2;

    private MovingDrawing(Vector2 size, VectorSprite ground, IReadOnlyList<MovingPart> parts)
        => (Size, Ground, Parts) = (size, ground, parts);

    public Vector2 Size { get; }

    /// <summary>All that lies below whatever moves.</summary>
    public VectorSprite Ground { get; }

    internal IReadOnlyList<MovingPart> Parts { get; }

    /// <summary>null: nothing in it moves</summary>
    internal static MovingDrawing? In(string svg)
    {
        if (!svg.Contains("<animate", StringComparison.Ordinal)) return null;
        var root = XElement.Parse(svg);
        var layers = new List<(List<XElement> Shapes, MovingWay[] Ways)>();
        foreach (var shape in root.Elements())
        {
            var ways = shape.Elements().Where(MovingWay.IsOne).ToArray();
            if (layers.Count == 0 || ways.Length > 0 || layers[^1].Ways.Length > 0)
                layers.Add(([], [.. ways.Select(static way => new MovingWay(way))]));
            ways.Remove();
            // Its way says how much of it is seen.
            if (ways.Length > 0) shape.SetAttributeValue("opacity", null);
            layers[^1].Shapes.Add(shape);
        }

        var ground = new VectorSprite(Only(layers[0].Shapes));
        return new MovingDrawing(ground.Size, ground, [.. layers.Skip(1).Select(layer => PartOf(layer.Shapes, layer.Ways))]);

        string Only(List<XElement> shapes, string? viewBox = null)
        {
            var alone = new XElement(root.Name, root.Attributes(), shapes);
            if (viewBox is not null) alone.SetAttributeValue("viewBox", viewBox);
            return alone.ToString(SaveOptions.DisableFormatting);
        }

        MovingPart PartOf(List<XElement> shapes, MovingWay[] ways)
        {
            var place = new VectorSprite(Only(shapes)).FindDrawn(RimUnits);
            var box = string.Create(CultureInfo.InvariantCulture, $"{place.X} {place.Y} {place.Width} {place.Height}");
            return new MovingPart(new VectorSprite(Only(shapes, box)), place, ways);
        }
    }

    internal static float[] Numbers(string text)
        => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
}
