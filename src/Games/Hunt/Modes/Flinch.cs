using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Eyes;
using Wolf = Fletchwise.Games.Hunt.Animals.Wolf;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>
/// Whoever has a wolf at his throat shrinks back and sees nothing else. It is in the picture only: his aim stays where it was.
/// </summary>
internal sealed class Flinch : Component
{
    private const float FromMeters = 4, NearestMeters = 1.2f, BackMeters = 1.3f;
    private const float PerSecond = 7;
    private const float JoltSeconds = 0.45f, JoltDegrees = 5, JoltsPerSecond = 9;
    private const float SnowSeconds = 2;

    private readonly List<(Transform Eye, Vector3 Place, Quaternion Turn)> moved = [];
    private Wolf? wolf; // null: none was near yet
    private float strength, jolt;

    /// <summary>It has bitten.</summary>
    public void Jolt()
    {
        jolt = JoltSeconds;
        if (wolf.Alive() is { } biter)
            new GameObject("Snow") { At = biter.Transform.Position, With = Effects.Snow() }.Destroy(SnowSeconds);
    }

    protected override void OnCreated() => Need<BowCamera>().onAfterLateUpdate += Look;

    protected override void OnEnabled() => Start(ComeBack());

    /// <summary>When the picture is drawn, the eye is again where the hand wants it.</summary>
    private IEnumerator<Wait> ComeBack()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            foreach (var (eye, place, turn) in moved) (eye.Position, eye.Rotation) = (place, turn);
            moved.Clear();
        }
    }

    private void Look()
    {
        // While time stands still, somebody is told something, and has nothing to fear.
        var isHeld = Clock.Scale == 0;
        var seconds = isHeld ? Clock.UnscaledFrameSeconds : Clock.FrameSeconds;
        var wanted = isHeld ? 0 : FindNearest();
        strength += Math.Clamp(wanted - strength, -PerSecond * seconds, PerSecond * seconds);
        jolt = MathF.Max(jolt - seconds, 0);
        if (strength <= 0 || wolf.Alive() is not { } near) return;

        var (seen, share) = (Need<BowCamera>().GetRenderCamera().Transform, Noise.Ease(strength));
        var back = ((seen.Position - near.Transform.Position) with { Y = 0 }).Unit() * (BackMeters * share);
        var towards = Rotation.Look(near.Head.Position - seen.Position - back);
        var shaken = JoltDegrees * jolt / JoltSeconds * MathF.Sin(jolt * JoltsPerSecond * MathF.Tau);
        var look = Quaternion.Slerp(seen.Rotation, towards, share) * Rotation.Euler(shaken, 0, 1.5f * shaken);
        var turn = look * Quaternion.Conjugate(seen.Rotation);
        Move(seen, back, turn);
        // The bow hangs from the eye that aims, which may be another one.
        if (seen != Transform) Move(Transform, back, turn);
    }

    private void Move(Transform eye, Vector3 way, Quaternion turn)
    {
        moved.Add((eye, eye.Position, eye.Rotation));
        (eye.Position, eye.Rotation) = (eye.Position + way, turn * eye.Rotation);
    }

    /// <returns>how much it fills the mind, from 0 to 1</returns>
    private float FindNearest()
    {
        var nearest = FromMeters;
        foreach (var each in Wolf.wolfSet)
        {
            if (each.IsDead || each.GetPointerHunterToMe().Length() is var meters && meters >= nearest) continue;
            (wolf, nearest) = (each, meters);
        }

        return Math.Clamp((FromMeters - nearest) / (FromMeters - NearestMeters), 0, 1);
    }
}
