using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Sound;

/// <summary>
/// A sound by its path. Its samples are made from its patch when they are first needed and then kept.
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
            var seed = SeedOf(path) + i;
            this.takes[i] = new(() => Mastering.Finish(patch(new Dice(seed)), role, isSeamless));
        }
    }

    public string Path { get; }

    public MixRole Role { get; }

    /// <summary>Lies under all that happens, and steps back for it.</summary>
    public bool IsBackground => Role is MixRole.Music or MixRole.Ambience;

    /// <summary>Ends where it begins, so that it can be repeated without a click.</summary>
    public bool IsSeamless { get; }

    public int TakeCount => takes.Length;

    /// <summary>Length of the first take; the others differ by a few hundredths.</summary>
    public float Seconds => Samples().Length / (float)Signal.Rate;

    public bool IsMade(int take) => takes[take].IsValueCreated;

    /// <summary>Whoever comes first makes them: a few milliseconds for an effect, 0.1 s for music.</summary>
    public short[] Samples(int take = 0) => takes[take].Value;

    // A text's own hash code differs on every run, and a sound must not.
    private static int SeedOf(string path)
    {
        var hash = 2166136261;
        foreach (var letter in path)
            hash = (hash ^ letter) * 16777619;
        return (int)(hash & int.MaxValue);
    }
}
