using Fletchwise.App.Animation;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>An animal on four legs: the coat that it wears, and the clips that it plays.</summary>
public abstract class Walker : TargetAnimal
{
    protected const int DieClip = 2;

    // The same, on the other side.
    private const int DieOnRightClip = 8;

    // A clip that stands still would leave a leg in the air.
    private const float SlowestPace = 0.5f, QuickestPace = 3;

    public int colorType { get; private set; } = -1;

    /// <summary>-1: the next clip starts whatever played before</summary>
    public int curAnimIndex { get; protected set; } = -1;

    /// <summary>One for each type, from 1 on.</summary>
    public IReadOnlyList<Material> materials { get; init; } = [];

    protected AnimationPlayer ap => Need<AnimationPlayer>();

    public void ChangeColorByType(int type)
    {
        colorType = type;
        Dress();
    }

    /// <summary>Of a mirror: what the other machine's animal does.</summary>
    public void Show(int clip, float metersPerSecond)
    {
        PlayUnlessPlaying(clip);
        KeepPace(metersPerSecond);
    }

    /// <summary>In the colour of its type.</summary>
    protected abstract void Dress();

    /// <returns>null: that is no clip of its own</returns>
    protected abstract WrapMode? ModeOf(int clip);

    /// <summary>The way of one second of a gait; 0: it goes nowhere meanwhile.</summary>
    protected abstract float StrideOf(int clip);

    protected void PlayUnlessPlaying(int clip)
    {
        if (curAnimIndex != clip) Play(clip);
    }

    protected void Play(int clip)
    {
        curAnimIndex = clip;
        // It falls away from the arrow, which stays to be seen.
        if (ModeOf(clip) is { } mode) ap.play(clip == DieClip && IsHitOnLeft ? DieOnRightClip : clip, mode);
    }

    /// <summary>So that no foot slides.</summary>
    protected void KeepPace(float metersPerSecond)
    {
        if (StrideOf(curAnimIndex) is > 0 and var meters)
            Need<MotionPlayer>().Speed = Math.Clamp(metersPerSecond / meters, SlowestPace, QuickestPace);
    }
}
