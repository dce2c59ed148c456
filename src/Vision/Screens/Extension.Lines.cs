using Fletchwise.Vision.Screens;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

public static partial class Extension
{
    /// <summary>The straight edges of a picture, the strongest first. Those found are wiped out of the values.</summary>
    /// <param name="maxReturnCount">one more is looked for, and some lead to no line</param>
    /// <param name="LineCaptureSize">how much longer than a line, and how wide, it is wiped out; zero: as the shortest</param>
    public static List<FoundLine> IdentifyLineLSD(
        Matrix gradientValueMat, Matrix gradientDirMat, float minLength, int maxReturnCount, Point LineCaptureSize)
    {
        if (LineCaptureSize == Point.Zero) LineCaptureSize = new Point(minLength, minLength);
        return new LineSearch(gradientValueMat, gradientDirMat).Find(minLength, maxReturnCount, LineCaptureSize);
    }

    public static List<FoundLine> IdentifyLineLSD(Matrix mat, float minLength)
    {
        var (value, direction) = IdentifyEdge(mat);
        return IdentifyLineLSD(value, direction, minLength, int.MaxValue, Point.Zero);
    }

    /// <summary>The edge through a cell that leads to a side.</summary>
    public static FoundLine lineSegGradient(Matrix mat, Matrix dir, float gradient, Point start)
        => new LineSearch(mat, dir).Through(start, gradient);

    /// <summary>The same one way only, and looking less far around.</summary>
    public static (Point End, float Value) lineSegGradient(
        Matrix mat, Matrix dir, float gradient, Point start, Point end, bool reverseXY)
        => new LineWay(mat, dir, gradient, reverseXY) { RowsBeside = 2, ColumnsAhead = 1, MostDegreesOff = 45 }
            .Follow(start, end);
}
