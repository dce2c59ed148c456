using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Sweeps from side to side far before the player. It swells before a shot, and kicks back with it.</summary>
[Order(-10)] // fruits leave from where it stands now
public sealed class CannonController : Component
{
    private const float Cannon_pos_z = 137, Cannon_pos_y = 15, Cannon_move_time = 7, Cannon_x_limit = 30;
    private const float LeastY = -5, MostY = 35, SettleSeconds = 2;
    private const float FireAtSeconds = 0.3f, FireEndSeconds = 0.9f, FireMeters = 3, ParticleSeconds = 3;

    private static readonly Vector3 rest = new(0, Cannon_pos_y, Cannon_pos_z);

    private float currentMoveTime, lastYTarget, currentYTarget, fireTime, settled;
    private bool bMove_positive = true, hasFired;

    /// <summary>The barrel, which shoots along its own z.</summary>
    public required Transform Barrel { get; init; }

    public required Transform FiringPoint { get; init; }

    public event Action? OnCannonFire;

    public bool IsFireAnimating { get; private set; }

    /// <summary>It moves and shoots while a game runs.</summary>
    public bool IsManned { get; set; }

    public void TriggerShot() => (IsFireAnimating, hasFired, fireTime) = (true, false, 0);

    public void ExitShot()
    {
        IsFireAnimating = false;
        Barrel.LocalScale = Vector3.One;
    }

    /// <summary>Ends a shot that is under way, too.</summary>
    public void ResetPos()
    {
        ExitShot();
        Transform.Position = rest;
        settled = 0;
    }

    protected override void OnCreated() => ResetPos();

    protected override void OnFrame()
    {
        if (!IsManned) return;
        Sweep(Clock.FrameSeconds);
        if (IsFireAnimating) Fire(Clock.FrameSeconds);
    }

    private void Sweep(float seconds)
    {
        currentMoveTime += seconds;
        var share = Math.Clamp(currentMoveTime / Cannon_move_time, 0, 1);
        var x = Cannon_x_limit * (2 * share - 1) * (bMove_positive ? 1 : -1);
        // From its rest it drifts into the sweep, which never began anew.
        settled = MathF.Min(settled + seconds / SettleSeconds, 1);
        Transform.Position = Vector3.Lerp(
            rest, new Vector3(x, float.Lerp(lastYTarget, currentYTarget, share), Cannon_pos_z), Ease.InOutSine(settled));
        if (currentMoveTime <= Cannon_move_time) return;
        (bMove_positive, currentMoveTime, lastYTarget) = (!bMove_positive, 0, currentYTarget);
        currentYTarget = Stage.Dice.Real(LeastY, MostY);
    }

    private void Fire(float seconds)
    {
        fireTime += seconds;
        if (!hasFired && fireTime >= FireAtSeconds) CannonFireAtPosition();
        if (fireTime >= FireEndSeconds)
        {
            ExitShot();
            return;
        }

        // Fat and short with the powder, long and thin with the shot, and back.
        var stretch = fireTime < FireAtSeconds
            ? -0.28f * Ease.InSine(fireTime / FireAtSeconds)
            : 0.45f * MathF.Exp(-(fireTime - FireAtSeconds) * 9) * MathF.Cos((fireTime - FireAtSeconds) * 18);
        Barrel.LocalScale = new Vector3(1 - stretch * 0.6f, 1 - stretch * 0.6f, 1 + stretch);
    }

    private void CannonFireAtPosition()
    {
        hasFired = true;
        AudioManager.Play(SoundCategory.CannonFire, Transform);
        new GameObject("FireParticle") { At = FiringPoint.Position, With = Effects.Explosion(FireMeters, "#FFC93C", "#FFF6E0") }
            .Destroy(ParticleSeconds);
        OnCannonFire?.Invoke();
    }
}
