using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>
/// A sound by its path. Its samples are made from a patch when they are first needed, or ahead of time in the background.
/// A sound heard again and again has several takes: the same patch with other dice.
/// </summary>
public sealed class Clip
{
    private readonly Lazy<short[]>[] takes;

    public Clip(string path, MixRole role, Func<Dice, Signal> patch, bool isSeamless = false, int takes = 1)
    {
        Path = path;
        Role = role;
        IsSeamless = isSeamless;
        this.takes = new Lazy<short[]>[takes];
        for (var i = 0; i < takes; i++)
        {
            var seed = path + i;
            this.takes[i] = new(() => Mastering.Finish(patch(new Dice(seed)), role, isSeamless));
        }
    }

    public string Path { get; }

    public MixRole Role { get; }

    /// <summary>Ends where it begins, so that it can be repeated without a click.</summary>
    public bool IsSeamless { get; }

    public int TakeCount => takes.Length;

    /// <summary>Length of the first take. The others differ by a few hundredths.</summary>
    public float Seconds => Samples().Length / (float)Signal.Rate;

    /// <summary>Makes the samples if nobody has done so yet; a few milliseconds for an effect, up to 0.1 s for music.</summary>
    public short[] Samples(int take = 0) => takes[take].Value;

    public bool IsMade(int take) => takes[take].IsValueCreated;

    /// <summary>Makes all takes in the background.</summary>
    public void Prepare()
    {
        foreach (var take in takes)
        {
            if (!take.IsValueCreated) ThreadPool.QueueUserWorkItem(static take => _ = take.Value, take, preferLocal: false);
        }
    }
}
