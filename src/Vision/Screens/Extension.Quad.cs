using Fletchwise.Vision.Screens;
using Lu.Geometry2D.Float;
using LuInfraredLocate.Vek;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

public static partial class Extension
{
    private const int QuadSides = 4, QuadStarts = 20;

    /// <summary>One line for each side of the display, from a single picture: the plainer way, to try things out.</summary>
    /// <param name="oldLines">the sides of the display that is known already; null: none is</param>
    /// <param name="possibleLines">those that could be a side</param>
    /// <param name="screen">null: nothing is known</param>
    /// <param name="nearness">as far may a line be from a known side, as a share of the picture's height</param>
    /// <returns>bottom, right, top and left; null: no line was found there</returns>
    public static List<Line?> VekIdentifyQuadLSD(
        Matrix screenLocateMat, Matrix edgeMat, Matrix edgeDirMat, out Line[]? oldLines, out List<Line> possibleLines,
        out List<FoundLine> allLines, ScreenMap? screen, float gradientLength, float minLength, float nearness = 0.125f)
    {
        var middle = screenLocateMat.BrightMiddle();
        var toPicture = new Point((screenLocateMat.Size.x - edgeMat.Size.x) / 2, (screenLocateMat.Size.y - edgeMat.Size.y) / 2);
        allLines = IdentifyLineLSD(edgeMat, edgeDirMat, minLength, QuadStarts, new Point(0, 5))
            .ConvertAll(found => found with { Line = found.Line + toPicture });
        screen?.RefreshCameraSize(new Point(screenLocateMat.Size.x, screenLocateMat.Size.y));
        oldLines = screen?.QuadInCamera?.GetLines();
        possibleLines = [];
        var best = new (float Score, Line? Line)[QuadSides];
        foreach (var found in allLines)
        {
            var side = oldLines is null ? SideChoice.SideOf(found.Line, found.Degrees, middle) : Nearest(oldLines, found.Line);
            if (oldLines is null || side >= 0) possibleLines.Add(found.Line);
            if (side < 0) continue;
            var score = Score(found.Line);
            if (best[side].Line is null || score > best[side].Score) best[side] = (score, found.Line);
        }
        return [.. best.Select(static side => side.Line)];

        int Nearest(Line[] sides, Line line)
        {
            var foot = LuExtension.PointPedal(line, middle, out _);
            var (side, least) = (-1, nearness * screenLocateMat.Size.y);
            for (var i = 0; i < sides.Length; i++)
                if ((LuExtension.PointPedal(sides[i], middle, out _) - foot).Length is var off && off < least)
                    (side, least) = (i, off);
            return side;
        }

        float Score(Line line) => MathF.Sqrt(MathF.Max(1, line.Length / minLength / 3))
            * screenLocateMat.StepAcross(line, gradientLength, every: 2);
    }

    /// <summary>The middle of all that is bright; no number, where all is black.</summary>
    internal static Point BrightMiddle(this Matrix picture)
    {
        var (sum, sumX, sumY) = (0d, 0d, 0d);
        for (var y = 0; y < picture.Size.y; y++)
        {
            var row = picture.Element.AsSpan(y * picture.Size.x, picture.Size.x);
            var (ofRow, ofRowX) = (0f, 0f);
            for (var x = 0; x < row.Length; x++) (ofRow, ofRowX) = (ofRow + row[x], ofRowX + row[x] * x);
            (sum, sumX, sumY) = (sum + ofRow, sumX + ofRowX, sumY + ofRow * y);
        }
        return new Point((float)(sumX / sum), (float)(sumY / sum));
    }

    /// <summary>How much brighter one side of a line is than the other, as a share of full brightness.</summary>
    /// <param name="width">of the band across the line</param>
    internal static float StepAcross(this Matrix picture, Line line, float width, float every)
    {
        var along = (line.B - line.A).Normalized;
        var beside = new Point(-along.y, along.x) * (width / 2);
        var (sum, count) = (0f, 0);
        for (var way = 0f; way <= line.Length; way += every, count++)
            sum += At(line.A + along * way + beside) - At(line.A + along * way - beside);
        return MathF.Abs(sum / count);

        float At(Point point) => picture[(int)point.x, (int)point.y];
    }
}
