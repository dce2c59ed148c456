/*
 * Turns hits into a count, cracks, a sound and a scale that changes over time. Hit counts and
 * raises flags, from which OnFrame plays the first swelling and, only after it, the later jolts.
 * ComboTime reads the count before and after a hit to begin and end its hold. FruitBehavior
 * multiplies the fruit's size by Scale, so the transform isn't touched here.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Counts the hits of a pomegranate, which cracks with each, and swells with the first: nobody misses it then.</summary>
public sealed class ComboPomegaranteBehavior : Component
{
    private const float BuldgePeakTime = 0.2f, BuldgePeakScale = 4, BuldgeFinishTime = 0.3f, BuldgeFinishScale = 3;
    private const float HitPeakTime = 0.1f, HitPeakScale = 4, HitFinishTime = 0.15f;

    private float TimeSinceBuldge, TimeSinceHit;
    /// <summary>
    /// bPlayHitAnim is a request, PlayingHitAnim the jolt under way. Several hits during one
    /// animation leave a single request, not a queue.
    /// </summary>
    private bool PlayingBuldgeAnim, PlayingHitAnim, bPlayHitAnim;
    private int HitCount;

    public required Cracks Cracks { get; init; }

    public float Scale { get; private set; } = 1;

    public int GetHitCount() => HitCount;

    public void Hit()
    {
        if (HitCount++ == 0) PlayingBuldgeAnim = true;
        else bPlayHitAnim = true;
        Cracks.OpenTo((float)HitCount / GamingValues.ComboHitLimit);
        AudioManager.Play(SoundCategory.FruitSmash, Transform);
    }

    protected override void OnFrame()
    {
        if (PlayingBuldgeAnim)
        {
            TimeSinceBuldge += Clock.FrameSeconds;
            Scale = Peak(TimeSinceBuldge, 1, BuldgePeakTime, BuldgePeakScale, BuldgeFinishTime);
            PlayingBuldgeAnim = TimeSinceBuldge < BuldgeFinishTime;
            return;
        }

        if (bPlayHitAnim && !PlayingHitAnim) (PlayingHitAnim, bPlayHitAnim, TimeSinceHit) = (true, false, 0);
        if (!PlayingHitAnim) return;
        TimeSinceHit += Clock.FrameSeconds;
        Scale = Peak(TimeSinceHit, BuldgeFinishScale, HitPeakTime, HitPeakScale, HitFinishTime);
        PlayingHitAnim = TimeSinceHit < HitFinishTime;
    }

    /// <summary>
    /// Up to the peak, then down to 3, where the next jolt starts: another end would make the size
    /// jump. The first swelling is at 2.5 after 0.1 s, at 4 after 0.2 and at 3.5 after 0.25. Min
    /// holds it at 3 when a long frame overshoots.
    /// </summary>
    private static float Peak(float seconds, float from, float peakTime, float peak, float finishTime) => seconds <= peakTime
        ? float.Lerp(from, peak, seconds / peakTime)
        : float.Lerp(peak, BuldgeFinishScale, MathF.Min((seconds - peakTime) / (finishTime - peakTime), 1));
}
