using Lu;
using Lu.Geometry2D.Float;
using Lu.Project;
using LuInfraredLocate.Vek;
using Point = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Vision.Screens;

/// <summary>
/// Of all lines that the pictures of a search show, chooses one for each side of the display, where there is one.
/// </summary>
/// <param name="middle">of the display, more or less</param>
/// <param name="window">through which the edges were looked for, in pixels</param>
/// <param name="minLength">of a line</param>
internal sealed class SideChoice(IReadOnlyList<Matrix> pictures, Point middle, int window, float minLength)
{
    public const int Sides = 4;

    private const float TowardsMiddleDegrees = 75;
    private const int MostTested = 9;
    private const float SameWay = 0.002f; // as far may the cosine of two directions be from 1
    private const int MostCompared = 4; // of each side, besides the chosen one
    private const int Probes = 24; // parts of a side
    private const float BrightestFrame = 0.8f; // as a share of the display within it
    private const float AgainstIt = 3, ClearlyFuller = 1.05f;

    private readonly InterLineGuess guess = new(pictures, 2 * window, minLength);

    /// <summary>The display is what changed, so only lines of the difference count.</summary>
    public LineIdentified?[] Automatic(IEnumerable<LineIdentified> lines)
    {
        var candidates = new Candidates();
        foreach (var line in lines)
            if (line is { ScreenLineIndex: >= 0, Batch: 0 }) candidates.Add(line, Score(line, 1));
        var best = Best(candidates);
        return best is [{ } bottom, { } right, { } top, { } left] ? Fullest([bottom, right, top, left], candidates.All) : best;
    }

    /// <summary>Chooses among the lines near the player's own corners, and not within them.</summary>
    /// <param name="possible">gets every line that was near enough</param>
    public LineIdentified?[] Guided(
        IEnumerable<LineIdentified> lines, LineIdentified[] own, float nearness, float height, List<LineIdentified> possible)
    {
        var candidates = new Candidates();
        foreach (var line in lines)
        {
            if (line.ScreenLineIndex < 0) continue;
            var side = own[line.ScreenLineIndex].Line;
            var off = (Foot(line.Line) - Foot(side)).Length;
            if (off >= nearness || IsWithin(line.Line.A, side) || IsWithin(line.Line.B, side)) continue;
            LuExtension.PointPedal(side, (line.Line.A + line.Line.B) / 2, out var isBeside);
            if (!isBeside) continue;
            candidates.Add(line, Score(line, MathF.Floor(off / (0.02f * height))));
            possible.Add(line);
        }
        return Best(candidates);
    }

    public int SideOf(LineIdentified line) => SideOf(line.Line, line.GradientDegree, middle);

    /// <summary>
    /// The side whose brighter half is the display; -1: it is brighter on the side that leads away from the middle
    /// </summary>
    public static int SideOf(Line line, float degrees, Point middle)
    {
        var inwards = middle - (line.A + line.B) / 2;
        if (!(Angles.Apart(VekMath.DegreeToXAxis(inwards), degrees) < TowardsMiddleDegrees)) return -1;
        return degrees switch { > 45 and < 135 => 0, > 135 and < 225 => 1, > 225 and < 315 => 2, _ => 3 };
    }

    /// <summary>
    /// The display fills its outline, and ends there. Where it goes on beyond a chosen line, that is the edge of a window that
    /// is mirrored in it, of somebody before it or of a thing beside it: then those lines count that hold all of it.
    /// </summary>
    private LineIdentified[] Fullest(LineIdentified[] chosen, List<LineIdentified> lines)
    {
        var outlines =
            from bottom in Strongest(0)
            from right in Strongest(1)
            from top in Strongest(2)
            from left in Strongest(3)
            select (LineIdentified[])[bottom, right, top, left];
        var fullest = outlines.MaxBy(Fullness)!;
        return Fullness(fullest) > ClearlyFuller * Fullness(chosen) ? fullest : chosen;

        LineIdentified[] Strongest(int side) =>
        [
            chosen[side], .. lines.Where(line => line.ScreenLineIndex == side && line != chosen[side])
                .OrderByDescending(static line => line.VekGradient).Take(MostCompared),
        ];
    }

    /// <summary>
    /// How much light there is along an outline, just within it. What is as bright beyond it speaks against it. A long side counts
    /// for more: where somebody hides a strip of the display from top to bottom, the rest on one side of him isn't all of it.
    /// </summary>
    private float Fullness(LineIdentified[] sides)
    {
        var picture = pictures[0];
        if (ScreenFinder.Crossing(Array.ConvertAll(sides, static side => side.Line), new(picture.Size.x, picture.Size.y))
            is not { } corners) return float.NegativeInfinity;
        var sum = 0f;
        foreach (var side in ScreenFinder.SidesOf(corners))
        {
            var length = side.Length;
            var along = (side.B - side.A) / length;
            var inwards = new Point(-along.y, along.x) * (window / 4f);
            if (inwards.Dot(middle - side.A) < 0) inwards = -inwards;
            for (var probe = 1; probe < Probes; probe++)
            {
                var point = side.A + (side.B - side.A) * ((float)probe / Probes);
                var within = At(point + inwards * 3);
                // Its own frame may be narrow, and what is behind that bright.
                var beyond = float.PositiveInfinity;
                for (var step = 1; step <= 4; step++) beyond = MathF.Min(beyond, At(point - inwards * step));
                sum += length * (beyond > BrightestFrame * within ? -AgainstIt * beyond : within);
            }
        }
        return sum;

        float At(Point point) => picture[(int)point.x, (int)point.y];
    }

    private Point Foot(Line line) => LuExtension.PointPedal(line, middle, out _);

    private bool IsWithin(Point point, Line side)
        => VekMath.LineCrossWithPoint(side, point) * VekMath.LineCrossWithPoint(side, middle) > 0;

    private float Score(LineIdentified line, float distanceRatio)
    {
        var step = pictures[line.Batch].StepAcross(line.Line, window, MathF.Floor(minLength / 5)) / (line.Batch == 0 ? 1 : 3);
        return line.VekGradient = (10 - distanceRatio * distanceRatio) / 10
            + step * MathF.Sqrt(MathF.Ceiling(line.Line.Length / minLength));
    }

    private LineIdentified?[] Best(Candidates candidates)
    {
        var best = candidates.Best;
        var (one, other) = FindInterLinePair(GetInterSelectableLines(candidates.All, best));
        if (one is not null) best[one.ScreenLineIndex] = one;
        if (other is not null) best[other.ScreenLineIndex] = other;
        return best;
    }

    /// <summary>Lines before a chosen one, seen from the middle: what was chosen may be the outside of a bright frame.</summary>
    private List<LineIdentified> GetInterSelectableLines(List<LineIdentified> lines, LineIdentified?[] best)
    {
        var selectable = new List<LineIdentified>();
        foreach (var line in lines)
        {
            if (line.Batch > 0 || best[line.ScreenLineIndex] is not { } chosen || line == chosen) continue;
            var (to, toChosen) = (Foot(line.Line) - middle, Foot(chosen.Line) - middle);
            var (way, wayToChosen) = (to.Length, toChosen.Length);
            line.DistanceToMiddle = way;
            if (way < wayToChosen && MathF.Abs(to.Dot(toChosen) / way / wayToChosen - 1) < SameWay) selectable.Add(line);
        }
        return selectable;
    }

    /// <summary>The best two clean edges that face each other, or else the best one.</summary>
    private (LineIdentified?, LineIdentified?) FindInterLinePair(List<LineIdentified> selectable)
    {
        selectable.Sort(static (one, other) => other.VekGradient.CompareTo(one.VekGradient));
        var nearest = new LineIdentified?[Sides];
        foreach (var line in selectable.Take(MostTested))
        {
            if (!line.GuessIsInterLine(guess)) continue;
            ref var place = ref nearest[line.ScreenLineIndex];
            if (place is null || place.DistanceToMiddle > line.DistanceToMiddle) place = line;
        }
        var (bottom, right, top, left) = (nearest[0], nearest[1], nearest[2], nearest[3]);
        var (isUpright, isLying) = (bottom is not null && top is not null, right is not null && left is not null);
        if (isUpright && (!isLying || bottom!.VekGradient + top!.VekGradient > right!.VekGradient + left!.VekGradient))
            return (bottom, top);
        if (isLying) return (right, left);
        // Of two equal ones the later counts.
        return (nearest.Where(static line => line is not null).Reverse().MaxBy(static line => line!.VekGradient), null);
    }

    private sealed class Candidates
    {
        private readonly float[] scores = new float[Sides];

        public List<LineIdentified> All { get; } = [];
        public LineIdentified?[] Best { get; } = new LineIdentified?[Sides];

        public void Add(LineIdentified line, float score)
        {
            All.Add(line);
            var side = line.ScreenLineIndex;
            if (Best[side] is null || score > scores[side]) (Best[side], scores[side]) = (line, score);
        }
    }
}
