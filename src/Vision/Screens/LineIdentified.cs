using Fletchwise.Vision.Screens;
using Lu.Geometry2D.Float;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

/// <summary>An edge that may be a side of the display, and what speaks for it.</summary>
/// <param name="batch">the picture that it was found in: 0 shows the difference of white and black, 1 the white display</param>
public sealed class LineIdentified(int batch, FoundLine found, bool drawAll)
{
    public int Batch { get; } = batch;
    public Line Line { get; private set; } = found.Line;
    public float Gradient { get; } = found.Strength;

    /// <summary>Leads to the brighter side.</summary>
    public float GradientDegree { get; } = found.Degrees;

    /// <summary>How much speaks for it.</summary>
    public float VekGradient { get; set; }
    public float DistanceToMiddle { get; set; }

    /// <summary>The part that counts; null: not known yet</summary>
    public Line? DrawLine { get; set; } = drawAll ? found.Line : null;

    /// <summary>0 bottom, 1 right, 2 top, 3 left; -1: none of them</summary>
    public int ScreenLineIndex { get; set; }

    private bool? _isInterLine;

    /// <summary>Nothing but this one edge lies near it: looked at once.</summary>
    public bool GuessIsInterLine(InterLineGuess guess) => _isInterLine ??= guess.GuessIsLine(this);

    public void Offset(Point offset) => Line += offset;
}
