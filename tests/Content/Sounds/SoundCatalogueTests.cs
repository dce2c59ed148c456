using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Content.Tests.Sounds;

public sealed class SoundCatalogueTests
{
    public static TheoryData<string> Paths => [.. SoundCatalogue.All.Select(clip => clip.Path)];

    [Theory]
    [MemberData(nameof(Paths))]
    public void EverySoundFitsIntoTheMix(string path)
    {
        var clip = SoundCatalogue.All.Single(clip => clip.Path == path);
        var (shortest, longest) = clip.Role switch
        {
            MixRole.Button => (0.1, 0.4),
            MixRole.Ambience or MixRole.Music => (8, 72.1),
            MixRole.Cue or MixRole.Small or MixRole.Crowd => (0.2, 5.5),
            _ => (0.3, 2.5),
        };
        for (var take = 0; take < clip.TakeCount; take++)
        {
            var samples = clip.Samples(take);
            var sound = new Signal(Array.ConvertAll(samples, sample => sample / (float)short.MaxValue));

            // Very short knocks stop a little below their loudness, or they would lose their bite.
            Assert.InRange(Loudness.Of(sound), Mastering.LoudnessOf(clip.Role) - 2.5, Mastering.LoudnessOf(clip.Role) + 0.3);
            Assert.InRange(sound.Seconds, shortest, longest);
            Assert.InRange(sound.Top, 0, 0.841);
            Assert.True(take == 0 || !samples.SequenceEqual(clip.Samples(take - 1)), "Two takes are the same.");

            // Clicks: a loop must go on at its seam as it does elsewhere, any other sound begins and ends in silence.
            if (clip.IsSeamless) Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, LargestStep(samples));
            else Assert.InRange(Math.Max(Math.Abs(samples[0]), Math.Abs(samples[^1])), 0, 10);
        }
    }

    private static int LargestStep(short[] samples)
    {
        var largest = 0;
        for (var i = 1; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 1]));
        return largest;
    }
}
