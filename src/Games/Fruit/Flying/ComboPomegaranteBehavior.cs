using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Counts the hits of a pomegranate, and swells with the first: it becomes a target that nobody misses.</summary>
public sealed class ComboPomegaranteBehavior : Component
{
    private const float BuldgePeakTime = 0.2f, BuldgeFinishTime = 0.3f, HitPeakTime = 0.1f, HitFinishTime = 0.15f;
    private const float PeakScale = 4, FinishScale = 3;

    private float seconds;
    private bool isBulging, isPulsing, wantsPulse;

    public int HitCount { get; private set; }

    public float Scale { get; private set; } = 1;

    public static float BulgeAt(float seconds) => Peak(seconds, 1, BuldgePeakTime, BuldgeFinishTime);

    public static float PulseAt(float seconds) => Peak(seconds, FinishScale, HitPeakTime, HitFinishTime);

    public void Hit()
    {
        if (HitCount++ == 0) (isBulging, seconds) = (true, 0);
        else wantsPulse = true;
        AudioManager.Play(SoundCategory.FruitSmash, Transform);
    }

    protected override void OnFrame()
    {
        if (!isBulging && !isPulsing && wantsPulse) (isPulsing, wantsPulse, seconds) = (true, false, 0);
        if (!isBulging && !isPulsing) return;
        seconds += Clock.FrameSeconds;
        Scale = isBulging ? BulgeAt(seconds) : PulseAt(seconds);
        if (seconds >= (isBulging ? BuldgeFinishTime : HitFinishTime)) isBulging = isPulsing = false;
    }

    private static float Peak(float seconds, float from, float peak, float end) => seconds <= peak
        ? from + (PeakScale - from) * seconds / peak
        : MathF.Max(PeakScale - (PeakScale - FinishScale) * (seconds - peak) / (end - peak), FinishScale);
}
