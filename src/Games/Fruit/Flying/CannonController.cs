using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Sweeps from side to side far before the player, and shoots when it is told to.</summary>
[Order(-10)] // fruits leave from where it stands now
public sealed class CannonController : Component
{
    private const float Cannon_pos_z = 137, Cannon_pos_y = 15, Cannon_move_time = 7, Cannon_x_limit = 30;
    private const float LeastY = -5, MostY = 35, SettleSeconds = 2;
    private const float FireMeters = 8, ParticleSeconds = 3;

    private static readonly Vector3 rest = new(0, Cannon_pos_y, Cannon_pos_z);

    private float CurrentMoveTime, LastYTarget, CurrentYTarget, settled;
    private bool bMove_positive = true;

    public required Transform FiringPoint { private get; init; }

    public event Action? OnCannonFire;

    /// <summary>A shot is under way: the barrel follows.</summary>
    public bool IsFireAnimating { get; private set; }

    /// <summary>It moves and shoots while a game runs.</summary>
    public bool IsManned { get; set; }

    /// <summary>Until the powder of the next one burns; without end while nothing is to be shot.</summary>
    public float SecondsToShot { get; set; } = float.PositiveInfinity;

    public Vector3 GetFiringPoint() => FiringPoint.Position;

    public void TriggerShot() => IsFireAnimating = true;

    public void ExitShot() => IsFireAnimating = false;

    public void CannonFireAtPosition()
    {
        AudioManager.Play(SoundCategory.CannonFire, Transform);
        new GameObject("FireParticle") { At = GetFiringPoint(), With = Effects.Explosion(FireMeters, "#FFC93C", "#FFF6E0") }
            .Destroy(ParticleSeconds);
        OnCannonFire?.Invoke();
    }

    /// <summary>It drifts back to its rest. A shot that is under way ends, too.</summary>
    public void ResetPos() => IsManned = IsFireAnimating = false;

    protected override void OnCreated() => Transform.Position = rest;

    protected override void OnFrame()
    {
        if (!IsManned && settled == 0) return;
        var seconds = Clock.FrameSeconds;
        if (IsManned) CurrentMoveTime += seconds;
        var share = Math.Clamp(CurrentMoveTime / Cannon_move_time, 0, 1);
        var x = Cannon_x_limit * (2 * share - 1) * (bMove_positive ? 1 : -1);
        // From its rest it drifts into the sweep, which never began anew.
        settled = Math.Clamp(settled + (IsManned ? seconds : -seconds) / SettleSeconds, 0, 1);
        Transform.Position = Vector3.Lerp(
            rest, new Vector3(x, float.Lerp(LastYTarget, CurrentYTarget, share), Cannon_pos_z), Ease.InOutSine(settled));
        if (CurrentMoveTime <= Cannon_move_time) return;
        (bMove_positive, CurrentMoveTime, LastYTarget) = (!bMove_positive, 0, CurrentYTarget);
        CurrentYTarget = Stage.Dice.Real(LeastY, MostY);
    }
}
