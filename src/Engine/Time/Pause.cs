/*
 * Adds up the seconds it is given and returns what exceeds its duration, for the next step to use.
 */
namespace Fletchwise.Engine.Time;

/// <summary>Nothing, for a while.</summary>
internal sealed class Pause(float duration) : Tween
{
    private float elapsed;

    private protected override float Play(float seconds)
    {
        elapsed += seconds;
        return elapsed >= duration - 1e-6f ? MathF.Max(elapsed - duration, 0) : -1;
    }

    private protected override void Rewind() => elapsed = 0;
}
