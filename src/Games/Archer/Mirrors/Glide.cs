using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>
/// Moves what another machine reports of, so that nobody sees the reports: it is always on its way to the last one, and evens out
/// that they come now earlier, now later.
/// </summary>
/// <param name="perSecond">the share of what is missing that it makes good</param>
public sealed class Glide(float perSecond)
{
    private const float ReportSeconds = 0.08f;

    private (Vector3 Place, Quaternion Turn) from, to;
    private float seconds;

    /// <summary>Something was reported.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Where it would be if reports came without end.</summary>
    public (Vector3 Place, Quaternion Turn) Now
    {
        get
        {
            var share = Math.Clamp(seconds / ReportSeconds, 0, 1);
            return (Vector3.Lerp(from.Place, to.Place, share), Quaternion.Slerp(from.Turn, to.Turn, share));
        }
    }

    /// <summary>What was reported last.</summary>
    public (Vector3 Place, Quaternion Turn) Goal => to;

    public void Report(Vector3 place, Quaternion turn)
    {
        from = IsOn ? Now : (place, turn);
        to = (place, turn);
        seconds = 0;
        IsOn = true;
    }

    /// <summary>Whatever comes next has nothing to do with what came before.</summary>
    public void Forget() => IsOn = false;

    /// <returns>where it is after these seconds</returns>
    public (Vector3 Place, Quaternion Turn) Follow(Vector3 place, Quaternion turn, float frameSeconds)
    {
        if (frameSeconds <= 0) return (place, turn);
        var before = Now;
        seconds += frameSeconds;
        var after = Now;
        // What it follows goes on during the frame: so long and short frames come out at the same speed.
        var way = frameSeconds * perSecond;
        var share = 1 - MathF.Exp(-way);
        var middle = (1 - share / way) / share;
        return (Vectors.Lerp(place, Vector3.Lerp(before.Place, after.Place, middle), share),
            Quaternion.Slerp(turn, Quaternion.Slerp(before.Turn, after.Turn, middle), share));
    }
}
