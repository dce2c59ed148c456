using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Moves the barrel at a shot: it swells with the powder, and kicks back when the fruit leaves.</summary>
public sealed class CannonFireBehavior : Component
{
    private const float FireAtSeconds = 0.3f, EndSeconds = 0.9f;

    private float time;
    private bool hasFired;

    public required CannonController CannonParent { get; init; }

    /// <summary>The shot is about to leave.</summary>
    public bool IsPowderBurning => CannonParent.IsFireAnimating && !hasFired;

    /// <summary>Before that it can't shoot again.</summary>
    public float SecondsToRest => hasFired ? MathF.Max(EndSeconds - time, 0) : 0;

    public void CannonFire() => CannonParent.CannonFireAtPosition();

    public void ExitCannonFire() => CannonParent.ExitShot();

    protected override void OnFrame()
    {
        if (CannonParent.IsFireAnimating) Move(time += Clock.FrameSeconds);
        // Also when the game ends before the shot does; and the next shot may begin with the next frame.
        if (!CannonParent.IsFireAnimating) (time, hasFired, Transform.LocalScale) = (0, false, Vector3.One);
    }

    private void Move(float seconds)
    {
        // Fat and short with the powder, long and thin with the shot, and back.
        var stretch = seconds < FireAtSeconds
            ? -0.28f * Ease.InSine(seconds / FireAtSeconds)
            : 0.45f * MathF.Exp(-(seconds - FireAtSeconds) * 9) * MathF.Cos((seconds - FireAtSeconds) * 18);
        Transform.LocalScale = new Vector3(1 - stretch * 0.6f, 1 - stretch * 0.6f, 1 + stretch);
        if (!hasFired && seconds >= FireAtSeconds)
        {
            hasFired = true;
            CannonFire();
        }

        if (seconds >= EndSeconds) ExitCannonFire();
    }
}
