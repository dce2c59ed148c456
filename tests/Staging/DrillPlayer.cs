/*
 * Plays the drills of the simulator as an imperfect human would, with delays, misses and mistakes
 * drawn from seeded dice and scaled by a Skill. Begin presses its way through the menus; PlayRun
 * must come after it, since it returns at once when no drill is chosen. Until the drill is
 * complete, PlayRun hands each turn to Play, which reloads, follows a ball, watches for a cue, or
 * chooses a target and shoots. The aim, the remembered colours and the flags live on between
 * turns, so one turn decides how the next begins.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Staging;

/// <summary>
/// Trains with a gun that speaks to the game byte by byte, or with the mouse, as well as hand, eye and head allow.
/// </summary>
/// <param name="seed">another one is another day</param>
public sealed class DrillPlayer(GameStage game, Skill skill, int seed, bool hasMouse = false)
{
    private const float FrameSeconds = 1 / 60f, ShotSeconds = 0.22f, LookSeconds = 0.05f;
    /// <summary>
    /// Skill pixels and EasyPixels count on a picture this high; factors of Screen.Y /
    /// PictureHeight convert them to the real screen and back.
    /// </summary>
    private const float PictureHeight = 720, SwaySeconds = 0.35f;

    // At something small everybody takes care, and is steadier.
    private const float EasyPixels = 60, CalmestShare = 0.4f;
    private const string Cue = "Audio/GunShot/Pistol_01_Fire_01_SFX";

    private readonly Dice dice = new(seed);
    private readonly List<Color> known = []; // the colours that he keeps in mind
    /// <summary>
    /// The aim is in screen pixels and stays where the last move left it: the next flick starts
    /// there, and Nearest measures from there. The sway is in pixels of the 720 picture.
    /// </summary>
    private Vector2 aim, sway;
    private bool hasFound; // what he shoots at next is no surprise
    private bool hasLearned; // the colours were shown
    private SphereShotTarget? decided; // the one that he takes for the changed one; null: he has yet to look

    /// <summary>
    /// Counts what is fired in drills; presses on controls go past it.
    /// </summary>
    public int Shots { get; private set; }

    private static BaseTrainHandle? Drill => TrainTaskLoader.GetInstance().CurTrainHandle;

    private static Camera Eye => Camera.Main ?? throw new InvalidOperationException("Nobody looks.");

    private Vector2 Screen => new(game.Stage.Screen.Width, game.Stage.Screen.Height);

    /// <summary>From the list to the countdown.</summary>
    public void Begin(BaseTrainInfo info, DifficultyType difficulty)
    {
        string[] way = [DrillWords.KeyOf(info.trainType), info.detail.nameID, DrillWords.KeyOf(difficulty), "Start"];
        foreach (var control in way) Press(control);
    }

    /// <summary>Aims at a control, and shoots.</summary>
    public void Press(string control) => PressAt(game.PlaceOf(control));

    public void PressAt(Vector2 place)
    {
        game.PointAt(place, hasMouse);
        game.Advance(ShotSeconds);
        game.Shoot(hasMouse);
        game.Advance(ShotSeconds);
    }

    /// <summary>To the end of the drill that is chosen.</summary>
    /// <exception cref="TimeoutException">it never ends</exception>
    public void PlayRun(float mostSeconds = 400)
    {
        aim = Screen / 2;
        for (var end = game.Stage.Clock.RealSeconds + mostSeconds; game.Stage.Clock.RealSeconds < end;)
        {
            if (Drill is not { IsComplete: false } drill) return;
            if (drill.IsRunning) Play(drill);
            else game.Advance(LookSeconds);
        }

        throw new TimeoutException($"After {mostSeconds} s the drill goes on.");
    }

    /// <summary>
    /// One turn. Each path advances the game, or the loop in PlayRun would spin without coming
    /// nearer to its end.
    /// </summary>
    private void Play(BaseTrainHandle drill)
    {
        // An empty magazine comes before any target and takes up the whole turn, in drills that
        // use up bullets.
        if (drill.TrainInfo.m_TrainFirearmConfig.isNeedConsumeBullet && drill.MagazineBulletNums == 0)
        {
            game.Controller.RemoveMagazine();
            game.Advance(skill.ReloadSeconds * dice.Real(0.8f, 1.3f));
            game.Controller.InsertMagazine().LoadChamber();
            game.Advance(FrameSeconds);
            return;
        }

        switch (drill.TrainInfo.trainTaskType)
        {
            case TrainTaskType.BallTrack or TrainTaskType.SwitchTargetTrack or TrainTaskType.HorizontalMotionTargetTrack:
                Follow();
                break;
            case TrainTaskType.ObserveShot or TrainTaskType.ListenSoundShot:
                Watch();
                break;
            default:
                if (Choose(drill) is { } target) ShootAt(target);
                else
                {
                    // With nothing in view, whatever comes next is a surprise again and costs the
                    // full reaction time.
                    hasFound = false;
                    game.Advance(LookSeconds);
                }

                break;
        }
    }

    /// <summary>Shoots as soon as something shows or sounds, and now and then before.</summary>
    private void Watch()
    {
        // What is small or faint takes longer to notice.
        var faint = Balls() is [var ball, ..] ? 1 - WidthOf(ball) / Screen.Y * PictureHeight / EasyPixels
            : game.Stage.FindAll<SoundSource>().Find(static sound => sound is { IsPlaying: true, Clip.Path: Cue }) is { } cue
                ? 1 - cue.Volume : (float?)null;
        // A ball 30 pixels wide on the 720 picture gives a share of 1 - 30 / 60 = 0.5, and so a
        // delay 1.25 times as long. Wide balls give a negative share, which counts as 0.
        if (faint is { } share)
            game.Advance(skill.ReactionSeconds * dice.Real(0.8f, 1.6f) * (1 + MathF.Max(0, share) / 2));
        else if (dice.Real() > skill.MistakeShare * LookSeconds / 4)
        {
            // Nothing to notice yet. At 20 looks a second, a shot too early comes about
            // MistakeShare / 4 times a second.
            game.Advance(LookSeconds);
            return;
        }

        Shoot();
        game.Advance(1);
    }

    /// <summary>Stays on a ball that moves, a little behind it.</summary>
    private void Follow()
    {
        if (Nearest(Balls()) is { } ball)
        {
            var lag = skill.ReactionSeconds / 4;
            // Closes a fixed part of the gap each frame: with ReactionSeconds at 0.24 the lag is
            // 0.06 s, and about 24 % of the gap goes.
            aim += (PlaceOf(ball) + Sway() - aim) * (1 - MathF.Exp(-FrameSeconds / lag));
        }

        game.PointAt(aim, hasMouse);
        game.Advance(FrameSeconds);
    }

    private void ShootAt(BaseShotTarget target)
    {
        game.Advance(hasFound ? FrameSeconds : skill.ReactionSeconds * dice.Real(0.8f, 1.4f));
        // It may have vanished during the reaction; then no shot is spent.
        if (target.IsDestroyed) return;
        // 45 pixels give 0.75 of the usual error; 15 would give 0.25, but are held at 0.4.
        var care = Math.Clamp(WidthOf(target) / Screen.Y * PictureHeight / EasyPixels, CalmestShare, 1);
        var (start, beside) = (aim, dice.Tremble() * care * skill.SwayPixels * Screen.Y / PictureHeight);
        var distance = Vector2.Distance(PlaceOf(target), start);
        // Far and small targets take longer, by the logarithm: a distance of 6.5 widths gives
        // log2(8) / 2 = 1.5 times FlickSeconds, before the dice.
        var seconds = skill.FlickSeconds * MathF.Log2(1.5f + distance / WidthOf(target)) / 2 * dice.Real(0.8f, 1.3f);
        for (var passed = 0f; passed < seconds && !target.IsDestroyed; passed += FrameSeconds)
        {
            // The factor 1.15 brings the aim there after about 87 % of the time; for the rest it
            // stays on the target, even a moving one.
            aim = Vector2.Lerp(start, PlaceOf(target) + beside, MathF.Min(1, passed / seconds * 1.15f));
            game.PointAt(aim, hasMouse);
            game.Advance(FrameSeconds);
        }

        Shoot();
        game.Advance(ShotSeconds);
        // Whoever has missed is there already; many at once are all in view.
        hasFound = !target.IsDestroyed || Balls().Count > 1;
    }

    private void Shoot()
    {
        game.Shoot(hasMouse);
        Shots++;
    }

    /// <summary>null: there is nothing to shoot at</summary>
    private BaseShotTarget? Choose(BaseTrainHandle drill)
    {
        var balls = Balls();
        return drill.TrainInfo.trainTaskType switch
        {
            TrainTaskType.JudgeShot => Judge(balls),
            TrainTaskType.MemoryShot => Recall(balls),
            TrainTaskType.EnemyTideShot => Nearest(game.Stage.FindAll<AIHumanoidShotTarget>().ConvertAll(
                figure => PartOf(figure, dice.Real() < skill.HeadShare ? HumanoidPartType.Head : HumanoidPartType.Body))),
            TrainTaskType.MozambiqueShot when game.Stage.Find<MozambiqueHumanoidShotTarget>() is { } figure => InOrder(figure),
            TrainTaskType.MozambiqueShot => null,
            _ => Nearest(balls),
        };
    }

    private SphereShotTarget? Judge(List<SphereShotTarget> balls)
    {
        // A single ball shows the colour to remember, so it must come before any group. Among
        // several he takes one of that colour, or of another where IsWrong, drawn afresh for each
        // ball, says so.
        if (balls.Count != 1) return balls.Find(ball => ball.defaultColor == known[0] != IsWrong());
        known.Clear();
        known.Add(balls[0].defaultColor);
        return balls[0];
    }

    /// <summary>
    /// Works over several turns: the first learns the colours, waits for the next balls and returns
    /// null; the second decides; later ones keep to that ball until it is destroyed, and then
    /// learning starts again.
    /// </summary>
    private SphereShotTarget? Recall(List<SphereShotTarget> balls)
    {
        if (balls.Count == 0) return null;
        if (decided is { IsDestroyed: false }) return decided;
        if (hasLearned)
        {
            hasLearned = false;
            // A colour that he missed or forgot looks new too, and can mislead him. If he knows
            // them all, he takes the first.
            return decided = balls.Find(ball => !known.Contains(ball.defaultColor)) ?? balls[0];
        }

        hasLearned = true;
        known.Clear();
        var start = game.Stage.Clock.GameSeconds;
        game.Wait(() => Balls().Count == 0 || Drill is not { IsRunning: true }, 10);
        // Each colour takes a look.
        var looks = (int)((game.Stage.Clock.GameSeconds - start) / skill.ReactionSeconds);
        // Balls shown for 0.6 s at a reaction of 0.25 s allow 2 looks, so from the third on no
        // colour is kept.
        foreach (var ball in balls)
            if (looks-- > 0 && !IsWrong())
                known.Add(ball.defaultColor);
        game.Wait(() => Balls().Count > 0 || Drill is not { IsRunning: true }, 10);
        return null;
    }

    private HumanoidPartShotTarget InOrder(MozambiqueHumanoidShotTarget figure)
    {
        var step = Math.Min(figure.next_MozambiqueIndex, figure.m_NeedOrder.Length - 1);
        // Repeated steps spread over parts of the same type: with two body parts, steps 0 and 1
        // hit one each. At least one part must have the type that is asked for.
        var parts = Array.FindAll(figure.m_HumanoidParts, part => part.PartType == figure.m_NeedOrder[step]);
        // The order is written on the screen: mistakes are rare.
        return dice.Real() < skill.MistakeShare / 3 ? dice.Pick(figure.m_HumanoidParts) : parts[step % parts.Length];
    }

    private static HumanoidPartShotTarget PartOf(HumanoidShotTarget figure, HumanoidPartType type)
        => Array.Find(figure.m_HumanoidParts, part => part.PartType == type) ?? figure.m_HumanoidParts[0];

    private List<SphereShotTarget> Balls() => game.Stage.FindAll<SphereShotTarget>().FindAll(static ball => ball.IsRunning);

    /// <summary>
    /// An empty list gives null, which callers take as nothing to aim at.
    /// </summary>
    private T? Nearest<T>(List<T> targets) where T : BaseShotTarget
        => targets.MinBy(target => Vector2.Distance(PlaceOf(target), aim));

    private static Bounds ExtentOf(BaseShotTarget target)
        => target.GameObject.GetBelow<Collider>()?.Bounds ?? throw new ArgumentException($"Nobody can hit '{target.Name}'.");

    private static Vector2 PlaceOf(BaseShotTarget target) => Eye.ToScreen(ExtentOf(target).Centre).XY();

    /// <summary>On the screen.</summary>
    private float WidthOf(BaseShotTarget target)
        => Screen.Y * ExtentOf(target).Size.X / Eye.HeightAt(Vector3.Distance(Eye.Transform.Position, ExtentOf(target).Centre));

    private bool IsWrong() => dice.Real() < skill.MistakeShare;

    /// <summary>A hand that stays somewhere wanders about.</summary>
    private Vector2 Sway()
    {
        var keeps = MathF.Exp(-FrameSeconds / SwaySeconds);
        // The root makes up for what fades, so the usual size of the sway stays at SwayPixels
        // however long he holds: about 0.95 of the old is kept, and 0.30 of a new tremble added.
        sway = sway * keeps + dice.Tremble() * skill.SwayPixels * MathF.Sqrt(1 - keeps * keeps);
        return sway * Screen.Y / PictureHeight;
    }
}
