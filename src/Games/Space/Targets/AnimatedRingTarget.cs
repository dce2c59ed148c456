/*
 * Runs one target from its appearance to its end. Build makes it and SetPos gives it its start;
 * from then on OnFrame moves it, grows it and shows the time left. CalculateScore takes a shot,
 * marks the target and reports the points to GeneratingTarget. One second after a hit, or when its
 * time is up, TiemOver hides the body and Break plays the burst until the object is destroyed,
 * which calls the callback. beShooted and isBroken decide which of these stages a frame belongs
 * to.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace HyperspaceGame;

/// <summary>A target that can be hit once, until the ring round it has run out.</summary>
public sealed class AnimatedRingTarget : CanvasPart, IMoved
{
    /// <summary>
    /// The ring shows only after the first second. A hit target stands for one more second with its
    /// cracks, then bursts for 0.7 s.
    /// </summary>
    private const float SecondsToRing = 1, SecondsAfterHit = 1, SecondsToBreak = 0.7f;
    private const float SecondsToGrow = 0.25f, SecondsOfFlash = 0.3f, SecondsOfSparks = 0.5f;
    private const float WayOfShock = 1.3f, Swell = 0.16f, LittleShare = 0.3f;

    private static readonly Color timeLeft = "#9BF0F2", littleTimeLeft = "#FF8A5C", gold = "#FFC42E", spent = "#666666";

    private readonly RingSize size;
    private readonly Order order;
    private readonly Move move;
    private readonly Action _destoryCallBack;
    private readonly RectTransform body;
    private readonly Image face;
    private readonly Arc timeUI;
    private readonly Cracks cracks;
    private readonly Box flash;
    private readonly RectTransform point; // where it was hit
    private readonly Shards shards;
    private readonly Sparks sparks;
    private readonly Arc shock; // opens when it breaks
    /// <summary>
    /// duration runs down from ShowTime and goes on doing so after a hit, as the movement depends
    /// on it; age runs up.
    /// </summary>
    private float duration, age, secondsSinceHit, secondsSinceBreak;
    private bool isBroken, isLate;

    private AnimatedRingTarget(RingSize size, Order order, Move move, Action destoryCallBack)
    {
        (this.size, this.order, this.move, _destoryCallBack) = (size, order, move, destoryCallBack);
        duration = order.ShowTime;
        var (whole, rings) = (2 * size.Radius, 2 * size.RingsRadius);
        face = new Image { Sprite = Stage.Current.Resources.Sprite("art/target-face"), IsHitTarget = false };
        timeUI = new Arc { Width = size.Radius - size.RingsRadius - 2, IsHitTarget = false, Color = timeLeft };
        cracks = new Cracks { IsHitTarget = false };
        flash = new Box { Radius = size.Radius, Color = Color.White.WithAlpha(0), IsHitTarget = false };
        shards = new Shards { IsHitTarget = false };
        sparks = new Sparks { IsHitTarget = false };
        shock = new Arc { Width = size.Radius * 0.12f, IsHitTarget = false, Enabled = false };
        point = Middle(14);
        body = Middle(whole);
        body.LocalScale = default; // it grows from its first frame on
        _ = new GameObject("Body", body)
        {
            Layer = Layers.Ui,
            Children =
            [
                Part("Rim", Middle(whole), new Box { Radius = size.Radius, Color = "#150E38", IsHitTarget = false }),
                Part("Time", Middle(whole - 2), timeUI),
                Part("Face", Middle(rings), face),
                Part("Cracks", Middle(rings), cracks),
                Part("Point", point, new Box { Radius = 7, Color = "#10282B", IsHitTarget = false },
                    new Outline { Color = Color.White, Width = 2 }),
                Part("Flash", Middle(whole), flash),
                Part("Sparks", Middle(14), sparks),
            ],
        };
        // Both wait for their moment: ShowTime turns on the ring, and a hit the point.
        timeUI.Enabled = false;
        point.GameObject.IsSwitchedOn = false;
    }

    /// <summary>Hit, or out of time.</summary>
    public bool beShooted { get; private set; }

    public float Radius => size.Radius;

    public Vector2 Origin { get; private set; }

    /// <summary>From the middle of the canvas.</summary>
    public Vector2 Place => Rect.AnchoredPosition;

    /// <summary>
    /// Null without a running game. A target then still moves and breaks, but without points or
    /// sound.
    /// </summary>
    private static GeneratingTarget? Game => GeneratingTarget.gm;

    /// <param name="destoryCallBack">it is gone</param>
    public static AnimatedRingTarget Build(Transform parent, RingSize size, Order order, Move move, Action destoryCallBack)
        => Stage.Current.Build(() =>
        {
            var target = new AnimatedRingTarget(size, order, move, destoryCallBack);
            // Shock and Shards hang beside the body, not in it: TiemOver switches the body off,
            // and they must still be seen.
            var thing = new GameObject("target", Middle(2 * size.Radius))
            {
                Layer = Layers.Ui, With = [target],
                Children =
                [
                    target.body.GameObject, Part("Shock", Middle(2 * size.Radius), target.shock),
                    Part("Shards", Middle(2 * size.RingsRadius), target.shards),
                ],
            };
            thing.Transform.SetParent(parent, keepWorldPose: false);
            return thing;
        }).Need<AnimatedRingTarget>();

    /// <summary>In seconds that are left.</summary>
    public float GetDuration() => duration;

    /// <summary>
    /// Origin stays the fixed start from which OnFrame works out each place, so no error adds up on
    /// the way.
    /// </summary>
    public void SetPos(Vector2 start) => Rect.AnchoredPosition = Origin = start;

    /// <param name="hit">from the middle of the canvas</param>
    public void CalculateScore(Vector2 hit)
    {
        // Also true for a target whose time ran out, so one that is bursting earns nothing.
        if (beShooted)
        {
            Log.Info("重复射击！");
            return;
        }

        if (Game is { Magazine.unload: true })
        {
            Log.Info("装弹中");
            return;
        }

        Log.Info($"打中的位置  {Game?.shootingEvent.Point}");
        Log.Info($"转换成UI位置  {hit}");
        // Measured from where the target is now, not from its Origin, so a moving target is judged
        // as it is seen.
        var offCentre = hit - Place;
        var points = size.PointsAt(offCentre.Length());
        if (points == 0) return;
        // Set before the game is told, so that this target can't be counted twice.
        beShooted = true;
        point.AnchoredPosition = offCentre;
        point.GameObject.IsSwitchedOn = true;
        ((RectTransform)sparks.Transform).AnchoredPosition = offCentre;
        sparks.Color = points >= 9 ? gold : timeLeft;
        cracks.Break(offCentre);
        // The ring turns grey and stands still, since OnFrame no longer calls ShowTime after a
        // hit.
        face.Shade = timeUI.Shade = spent;
        // Divided by the scale, so that distances on targets of different sizes can be compared.
        Game?.CountHit(points, offCentre.Length() / size.Scale, this);
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        age += seconds;
        duration -= seconds;
        if (isBroken)
        {
            Break(seconds);
            return;
        }

        // Falls from 1 to 0, while the move gets the way done: with a ShowTime of 4 s, after 1 s
        // the share is 0.75 and the way 0.25. The clamp holds a target that is hit late at the end
        // of its way.
        var share = Math.Clamp(duration / order.ShowTime, 0, 1);
        Rect.AnchoredPosition = move.At(Origin, 1 - share);
        if (!beShooted) ShowTime(share);
        var scale = Grown(age / SecondsToGrow);
        if (beShooted)
        {
            secondsSinceHit += seconds;
            // Falls from 1 to 0 in 0.3 s and hides the field of the same name here. It drives the
            // flash and a swing that starts at 1.16 times the size and dies away with it.
            var shock = MathF.Max(0, 1 - secondsSinceHit / SecondsOfFlash);
            flash.Color = Color.White.WithAlpha(0.8f * shock * shock);
            sparks.Share = secondsSinceHit / SecondsOfSparks;
            scale *= 1 + Swell * shock * MathF.Cos(secondsSinceHit * 22);
        }

        body.LocalScale = new Vector3(scale, scale, 1);
        // After a hit only the second since then counts, so a target hit at the last moment still
        // shows its cracks.
        if (beShooted ? secondsSinceHit < SecondsAfterHit : duration > 0) return;
        TiemOver();
        // In the same frame, so that no empty one lies between the body and the burst.
        Break(seconds);
    }

    protected override void OnDestroyed() => _destoryCallBack();

    private static float Grown(float share)
    {
        // The curve runs from 0 over about 1.1, a little past half of the time, to 1. Beyond that
        // it would grow again, hence the stop.
        if (share >= 1) return 1;
        var left = share - 1;
        // A little too large on the way.
        return 1 + 2.7f * left * left * left + 1.7f * left * left;
    }

    /// <summary>Not behind the result, where nobody sees what it is.</summary>
    private static void Sound(string path, Transform? from = null)
    {
        if (Game is { stop: false }) Sounds.Play(path, from);
    }

    private static RectTransform Middle(float units) => RectTransform.Standing(Alignment.MiddleCenter, units, units);

    private static GameObject Part(string name, RectTransform place, params Component[] components)
        => new(name, place) { Layer = Layers.Ui, With = components };

    private void ShowTime(float share)
    {
        timeUI.Enabled = age >= SecondsToRing;
        timeUI.Share = share;
        timeUI.Color = share > LittleShare ? timeLeft : littleTimeLeft;
        // Ticks once, when 0.3 of the time is left: for a target of 3 s after 2.1 s.
        if (isLate || share > LittleShare) return;
        isLate = true;
        Sound(Sounds.Tick, Transform);
    }

    private void TiemOver()
    {
        beShooted = isBroken = true;
        body.GameObject.IsSwitchedOn = false;
        Sound(Sounds.Broken);
        // The delay leaves Break its time; the callback comes only after it.
        GameObject.Destroy(SecondsToBreak);
    }

    private void Break(float seconds)
    {
        secondsSinceBreak += seconds;
        // May pass 1 in the last frame, hence the limits below. The shock is gone at 0.45 of the
        // time, while its size heads for 2.3.
        var share = secondsSinceBreak / SecondsToBreak;
        shards.Share = share;
        shock.Enabled = true;
        shock.Color = Color.White.WithAlpha(MathF.Max(0, 0.9f - 2 * share));
        shock.Transform.LocalScale = new Vector3(1 + WayOfShock * Ease.OutCubic(MathF.Min(share, 1)));
    }
}
