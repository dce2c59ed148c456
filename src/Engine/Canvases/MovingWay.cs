/*
 * Reads one SVG animation element and applies its value at a given moment to a pose. The
 * constructor refuses with a FormatException what Carry couldn't follow, so Carry only has to wrap
 * the time, ask ValueAt and change either the alpha or the place.
 */
using System.Numerics;
using System.Xml.Linq;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Canvases;

/// <summary>One movement of a group: values at their times, and straight ways between them, over and over.</summary>
internal sealed class MovingWay
{
    private readonly string kind;
    private readonly float durationSeconds;
    private readonly float[] times; // in shares of the duration
    private readonly Vector3[] values;

    public MovingWay(XElement animation)
    {
        kind = (string?)animation.Attribute("type") ?? Need("attributeName");
        durationSeconds = MovingDrawing.Numbers(Need("dur").TrimEnd('s'))[0];
        // A single number fills X and Y, so one factor scales both axes alike. A rotation keeps
        // its angle in X and its centre in Y and Z.
        values = [.. Need("values").Split(';').Select(static value => MovingDrawing.Numbers(value) switch
        {
            [var x] => new Vector3(x, x, 0),
            [var x, var y] => new Vector3(x, y, 0),
            [var x, var y, var z, ..] => new Vector3(x, y, z),
            _ => throw new FormatException("A movement goes through a value that is none."),
        })];
        times = [.. Need("keyTimes").Split(';').Select(static time => MovingDrawing.Numbers(time)[0])];
        if (times.Length != values.Length || kind is not ("translate" or "rotate" or "scale" or "opacity"))
            throw new FormatException($"The movement '{animation}' can't be followed.");

        string Need(string attribute) => (string?)animation.Attribute(attribute)
            ?? throw new FormatException($"The movement '{animation}' has no '{attribute}'.");
    }

    public static bool IsOne(XElement element) => element.Name.LocalName is "animate" or "animateTransform";

    public void Carry(ref MovingPose pose, float seconds)
    {
        // The remainder starts the movement over: at 9 seconds with a duration of 4, the share is
        // 0.25.
        var value = ValueAt(seconds % durationSeconds / durationSeconds);
        if (kind == "opacity")
        {
            pose = pose with { Alpha = value.X };
            return;
        }

        // Points are multiplied from the left, so the left factor acts on them first.
        var step = kind switch
        {
            "translate" => Matrix3x2.CreateTranslation(value.X, value.Y),
            "scale" => Matrix3x2.CreateScale(value.X, value.Y),
            _ => Matrix3x2.CreateRotation(float.DegreesToRadians(value.X), new Vector2(value.Y, value.Z)),
        };
        // What stands last in the file comes first.
        pose = pose with { Place = step * pose.Place };
    }

    /// <summary>
    /// Times have to ascend. Two equal times make a jump: the stretch between them is never chosen,
    /// so nothing is divided by zero. From the last time on, the last value holds.
    /// </summary>
    private Vector3 ValueAt(float share)
    {
        for (var next = 1; next < times.Length; next++)
            if (share < times[next])
                return Vector3.Lerp(values[next - 1], values[next], (share - times[next - 1]) / (times[next] - times[next - 1]));
        return values[^1];
    }
}
