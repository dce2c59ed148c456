/*
 * Answers a hit with a salvo: PropTrigger starts the wait and hands a copy of the monster list to
 * ShootEnemys, which aims at one after another and lets Shoot make a Dart for each. The routine
 * and OnFrame meet in two fields: target tells the head where to turn, and kick how far it has
 * recoiled. ResetProp breaks a salvo off and makes the turret ready again.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Monsters;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Sends a dart to each monster that lives when it is set off, the newest first.</summary>
public sealed class Turret : StageProperty
{
    public const string DartTemplate = "StageProperty/dart";

    private const double HalfPause = 0.8;
    private const float TurnRate = 5, ReturnRate = 10, KickSeconds = 0.25f, KickMeters = 0.16f;

    private Enemy? target; // null: its head turns back to where it rests
    /// <summary>
    /// From 1 at the shot down to 0, a quarter of a second later.
    /// </summary>
    private float kick;

    public override StagePropertyType propType => StagePropertyType.Turret;

    /// <summary>What turns.</summary>
    public required Transform Head { get; init; }

    /// <summary>Where a dart lies.</summary>
    public required Transform Rail { get; init; }

    public required Transform Ready { get; init; }

    /// <summary>Where a dart has left.</summary>
    public required Transform Flash { get; init; }

    public override void PropTrigger(PlayerTypeEnum player)
    {
        if (cdLimit > 0) return;
        SoundSource.PlayOnce(UserSettings.ins.openEffect ? Stage.Resources.Clip("Voice/Arrow/Hit") : null, from: Transform);
        cdLimit = propData.cd;
        Ready.Stop();
        // A copy, since the list can change during the seconds the salvo takes. Monsters that come
        // later get no dart.
        Start(ShootEnemys([.. EnemyManager.GetInstance().enemyList]));
    }

    /// <param name="enemies">whoever is dead by then is passed over</param>
    public IEnumerator<Wait> ShootEnemys(IReadOnlyList<Enemy> enemies)
    {
        // Each monster shot at takes 0.8 seconds of aiming and 0.8 of rest, so five take 8
        // seconds. Those passed over cost no time.
        for (var i = enemies.Count - 1; i >= 0 && !Game.IsOver; i--)
        {
            if (!IsTarget(enemies[i])) continue;
            target = enemies[i];
            yield return Wait.Seconds(HalfPause);
            // Clearing target sends the head back to rest, so the monster is kept here. It is
            // checked again because it may have died while the head was turning.
            var aimedAt = target;
            target = null;
            if (!Game.IsOver && IsTarget(aimedAt)) Shoot(aimedAt);
            yield return Wait.Seconds(HalfPause);
        }
    }

    public override void ResetProp()
    {
        StopRoutines();
        target = null;
        cdLimit = 0;
        // There is nothing to shoot at before the first level.
        if (ProcessManager.GetInstance().CurrLevel < 1) Ready.Clear();
        else Ready.Play();
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        // Set anew each frame, so the wait doesn't run out before the first level. At 60 frames a
        // second it stands at about 0.98, and the turret is ready about a second after the level
        // begins.
        if (ProcessManager.GetInstance().CurrLevel < 1) cdLimit = 1 - seconds;
        else if (cdLimit > 0 && (cdLimit -= seconds) <= 0) Ready.Play();

        // Height is dropped from the direction below, so the head turns but doesn't tilt.
        var way = target is null ? Transform.Forward : target.Transform.Position - Head.Position;
        var rate = target is null ? ReturnRate : TurnRate;
        // Covers a share of what is left, so the turn slows towards its end: at 0.02 seconds a
        // frame, 10% when aiming and 20% when returning.
        Head.Rotation = Rotation.Slerp(Head.Rotation, Rotation.Look(way with { Y = 0 }), seconds * rate);
        kick = MathF.Max(kick - seconds / KickSeconds, 0);
        // The head jumps back by 0.16 and slides forward again: halfway, after 0.125 seconds, it
        // is still 0.08 behind.
        Head.LocalPosition = Head.LocalPosition with { Z = -KickMeters * kick };
    }

    private static bool IsTarget(Enemy enemy) => enemy.Exists() && enemy is { isDead: false, hp: > 0, IsRunning: true };

    private void Shoot(Enemy enemy)
    {
        kick = 1;
        Flash.Play();
        Play("StageProperty/Turret_Attack");
        var dart = Stage.Templates.Make(DartTemplate);
        // Before Init, which turns the dart towards the monster from where it lies.
        dart.Transform.Position = Rail.Position;
        dart.Need<Dart>().Init(propData, enemy);
    }
}
