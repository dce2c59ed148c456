/*
 * Runs two clocks that PropTrigger starts together: triggerTime for the slowing and cdLimit for
 * the wait until the next hit. OnFrame counts both down and holds the monsters slow while the
 * first runs; EndSlow gives them their speed back, whether time is up or ResetProp cuts it short.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Slows every monster down for ten seconds.</summary>
public sealed class Ice : StageProperty
{
    private const float SlowSeconds = 10;

    private float triggerTime;

    public override StagePropertyType propType => StagePropertyType.Ice;

    /// <summary>Turns round it while it is ready.</summary>
    public required Transform Revolve { get; init; }

    /// <summary>What is seen of it: it shrinks while it isn't ready.</summary>
    public required Transform Crystal { get; init; }

    /// <summary>The cold that breaks out of it.</summary>
    public required Transform Burst { get; init; }

    public override void PropTrigger(PlayerTypeEnum player)
    {
        if (cdLimit > 0) return;
        Play("StageProperty/Ice_Trigger");
        triggerTime = SlowSeconds;
        cdLimit = propData.cd;
        Burst.Clear();
        Burst.Play();
        Game.Field.SnowEffect.Play();
        Revolve.Stop();
    }

    public override void ResetProp()
    {
        // Has to precede the zeroing below, or the monsters on the field would keep their reduced
        // speed.
        if (triggerTime > 0) EndSlow();
        cdLimit = triggerTime = 0;
        Game.Field.SnowEffect.Clear();
        Revolve.Play();
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        if (triggerTime > 0)
        {
            triggerTime -= seconds;
            var share = MathF.Abs(propData.moderate);
            // Repeated each frame, so monsters that join the list during the ten seconds are
            // slowed as well.
            foreach (var enemy in EnemyManager.GetInstance().enemyList) enemy.SetSpeed(share);
            if (!Voice.IsPlaying) Play("StageProperty/Ice_Hit");
            if (triggerTime <= 0) EndSlow();
        }

        // Counts down inside the condition, so Revolve starts only in the frame in which the wait
        // runs out.
        if (cdLimit > 0 && (cdLimit -= seconds) <= 0) Revolve.Play();
        var size = Vectors.Towards(Crystal.LocalScale.X, cdLimit > 0 ? 0.55f : 1, seconds);
        // The scale is written only when it has changed.
        if (size != Crystal.LocalScale.X) Crystal.LocalScale = new(size);
    }

    private void EndSlow()
    {
        triggerTime = 0;
        Voice.Stop();
        Game.Field.SnowEffect.Stop();
        foreach (var enemy in EnemyManager.GetInstance().enemyList) enemy.ResetSpeed();
    }
}
