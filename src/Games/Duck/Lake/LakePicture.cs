/*
 * Assembles the scene of the lake and hands out the places where other code puts things. Build
 * first makes the places and the parts that LakePlace needs later, then the root with its children
 * from back to front, and last what depends on a complete tree: the sway of the grass, the
 * droplets and the daylight. Distance and Reeds deliver the repeated pieces.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The lake: five layers of paper, one before the other, and reeds that sway.</summary>
internal static class LakePicture
{
    private const int Order = -20;
    private const float BankUnits = 150, DuckGround = 100;

    public static LakePlace Build()
    {
        // Fills the picture except for the lowest 100 units, so heights in the duck box count from
        // there.
        var ducks = new RectTransform { AnchorMin = default, AnchorMax = Vector2.One };
        (ducks.OffsetMin, ducks.OffsetMax) = (new(0, DuckGround), default);
        var front = Paper.Strip(0, BankUnits);
        var jetty = new RectTransform
        {
            AnchorMin = Vector2.UnitX, AnchorMax = Vector2.UnitX, Pivot = Vector2.UnitX,
            SizeDelta = new(330, 60), AnchoredPosition = new(0, 146),
        };
        var (left, right) = (Point(0.2f), Point(0.74f));
        var (reeds, light, suspense) = (ReedBed.Build(), Daylight.Build(), Suspense.Build());
        var (marks, skyMarks, picture) = (RectTransform.Filling(), RectTransform.Filling(), new RectTransform());

        // The order of the children decides what covers what: the ducks come after the hills and
        // the water, but before the bank, the reeds and the grass, which hide them low down. The
        // marks come last and lie over everything.
        var root = new GameObject("Lake", picture)
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = Order, TakesHits = false }, new CanvasScaler()],
            Children =
            [
                light.GameObject, .. Distance(), Paper.Spot("SkyMarks", skyMarks),
                Paper.Spot("DogSideL", left), Paper.Spot("DogSideR", right), Paper.Spot("DuckBox", ducks),
                Paper.Spot("BGFront", front, Paper.Piece("bank", Paper.Strip(0, 190, beyond: 12))),
                Paper.Spot("BGFront_Jetty", jetty, Paper.Piece("jetty", 330, 124, new(0, 4), Vector2.One, Vector2.One)),
                reeds.GameObject, .. Reeds(),
                Paper.Piece("grass", Paper.Strip(-12, 120, beyond: 30)),
                suspense.GameObject, Paper.Spot("ArrowBox", marks),
            ],
        };
        root.NeedChild("grass").Add(new Sway(0, 5, 5));
        marks.GameObject.Add(new Droplets());
        // Searches the tree by name, so it has to wait until all the scenery hangs below the root.
        light.FallOn(root);
        return new LakePlace
        {
            Picture = picture, DuckBox = ducks, Fronts = [front, jetty], BGFront = front, DogSideL = left, DogSideR = right,
            ArrowBox = marks, SkyMarks = skyMarks, Daylight = light, Suspense = suspense, Reeds = reeds,
            Burst = Burst.Build(marks),
        };
    }

    /// <summary>
    /// A point without size on the lower edge, at a share of the width: 0.2 is a fifth from the
    /// left.
    /// </summary>
    private static RectTransform Point(float share)
        => new() { AnchorMin = new(share, 0), AnchorMax = new(share, 0), SizeDelta = default };

    /// <summary>
    /// The pieces are created while the spread in Build runs through them; going through the
    /// sequence again would create new ones.
    /// </summary>
    private static IEnumerable<GameObject> Distance()
    {
        yield return Moving(Paper.Piece("cloud", 300, 90, new(0, -130), anchor: new(0.2f, 1)), new Sway(0, 60, 90));
        yield return Moving(Paper.Piece("cloud", 200, 60, new(0, -210), anchor: new(0.82f, 1)), new Sway(0, 90, 120));
        yield return Paper.Piece("hills-far", Paper.Strip(240, 190));
        yield return Paper.Piece("hills-near", Paper.Strip(240, 120));
        yield return Paper.Piece("water", Paper.Strip(60, 195));
    }

    private static IEnumerable<GameObject> Reeds()
    {
        // Share of the width, height and kind of picture. The width follows from the height: 260
        // high gives about 166 wide. The names reeds-1 and reeds-2 are also those that Daylight
        // tints.
        foreach (var (share, height, kind) in ((float, float, int)[])
            [(0.015f, 260, 1), (0.085f, 210, 2), (0.15f, 150, 1), (0.63f, 140, 2), (0.7f, 175, 1), (0.985f, 290, 2)])
            yield return Moving(
                Paper.Piece($"reeds-{kind}", height * 0.64f, height, new(0, 64), new(0.5f, 0), new(share, 0)),
                new Sway(2.6f, 0, 3.4f));
    }

    /// <summary>
    /// Returns the piece and not the added component, so that it can go straight into a list of
    /// children.
    /// </summary>
    private static GameObject Moving(GameObject piece, Sway sway)
    {
        piece.Add(sway);
        return piece;
    }
}
