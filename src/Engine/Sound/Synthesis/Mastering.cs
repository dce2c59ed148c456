namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Last step of every sound: no rumble, set loudness, no peak above -1.5 dB, no click at the ends.</summary>
public static class Mastering
{
    // A short knock would have to be crushed to reach its loudness; it stops here and keeps its bite.
    private const double Hottest = 1.2;

    private static readonly Limiter Limiter = new(Knee: 0.5f, Ceiling: 0.84f);

    /// <summary>Loudest 0.4 s of a finished sound, in LUFS.</summary>
    public static double LoudnessOf(MixRole role) => role switch
    {
        MixRole.Ambience => -34,
        MixRole.Music or MixRole.Button => -27,
        MixRole.Small => -23,
        MixRole.Call or MixRole.Cue => -20,
        MixRole.Impact or MixRole.Crowd => -19,
        MixRole.Shot => -18,
        _ => -14,
    };

    public static short[] Finish(Signal sound, MixRole role, bool isLoop)
    {
        if (!isLoop) sound.High(28).Trim().Fade(0.0004, Math.Min(0.03, sound.Seconds / 4));
        // Limiting costs loudness, so a limited sound is set a second time.
        for (var pass = 0; pass < 2; pass++)
        {
            var gain = Math.Pow(10, (LoudnessOf(role) - Loudness.Of(sound)) / 20);
            sound.Gain(Math.Min(gain, Hottest / sound.Top));
            if (sound.Top <= Limiter.Knee) break;
            foreach (ref var sample in sound.Samples.AsSpan())
                sample = Limiter.Limit(sample);
        }
        return Array.ConvertAll(sound.Samples, sample => (short)MathF.Round(sample * short.MaxValue));
    }
}
