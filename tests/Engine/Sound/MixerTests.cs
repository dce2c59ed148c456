/*
 * Checks how the mixer limits its voices, turns music down, places sounds left and right, and
 * keeps the sum within full scale. It is driven by hand: a test plays clips and then draws
 * samples, mostly through the helper Mix, so time passes only as samples are drawn. Loudness is
 * judged by the largest sample, which Top finds.
 */
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Tests.Sound;

public sealed class MixerTests
{
    // What a device asks for at once.
    private const int Block = 441 * Mixer.Channels;

    private readonly Log log = new();
    private readonly Mixer mixer;

    public MixerTests() => mixer = new Mixer(log);

    [Fact]
    public void TheOldestEffectGivesWay()
    {
        var hit = Tone("hit", MixRole.Impact);
        // The expected list has four entries, so MostOfOneClip is 3: the fourth hit ends the
        // first.
        var hits = Enumerable.Range(0, Mixer.MostOfOneClip + 1).Select(_ => mixer.Play(hit)).ToArray();
        Assert.Equal([true, false, false, false], hits.Select(voice => voice.IsStopped));

        var music = mixer.Play(Tone("music", MixRole.Music), isLoop: true);
        // Every call is a clip of its own, so here the limit over all effects pushes out the
        // remaining hits. Music isn't counted in it.
        var others = Enumerable.Range(0, Mixer.MostEffects).Select(i => mixer.Play(Tone($"call {i}", MixRole.Call))).ToArray();
        Assert.All(hits, voice => Assert.True(voice.IsStopped));
        Assert.All([music, .. others], voice => Assert.False(voice.IsStopped));
    }

    [Theory]
    [InlineData(MixRole.Cue, 0.4)]
    [InlineData(MixRole.Blast, 0.4)]
    [InlineData(MixRole.Shot, 1)]
    public void MusicStepsBackForWhatMattersAndReturns(MixRole role, float share)
    {
        mixer.Play(Tone("music", MixRole.Music), isLoop: true);
        var full = Top(Mix(0.5f));

        // Silent, so that the measured change comes from the music alone. The 0.2 s after it give
        // the music time to step back.
        mixer.Play(new Clip("silent", role, _ => Signal.Silence(0.1)));
        Mix(0.2f);
        Assert.Equal(full * share, Top(Mix(0.3f)), 0.01f);
        Mix(1);
        Assert.Equal(full, Top(Mix(0.2f)), 0.01f);
    }

    [Theory]
    [InlineData(MixRole.Call)]
    [InlineData(MixRole.Music)]
    public void NothingClicks(MixRole role)
    {
        // A loop of whole cycles, begun in the middle, turned down, and stopped at full swing.
        var voice = mixer.Play(Tone("hum", role), isLoop: true, startSample: 25);
        var heard = Mix(1.55f).ToList();
        voice.Volume = 0.5f;
        heard.AddRange(Mix(0.213f));
        voice.Stop();
        heard.AddRange(Mix(0.3f));

        // A sine of 441 Hz changes between two samples by at most its height times 2π · 441 /
        // Rate, and a tenth more is allowed. A click would be a larger step.
        var largestStep = heard.Zip(heard.Skip(1), (a, b) => Math.Abs(b - a)).Max();
        Assert.InRange(largestStep, 0, Top(heard) * 2 * MathF.PI * 441 / Signal.Rate * 1.1f);
        Assert.Equal(0, heard[^1]);
    }

    /// <summary>
    /// The squares of each pair add up to about 2, as 1.4² + 0.22² do, so a sound keeps its power
    /// wherever it stands.
    /// </summary>
    [Theory]
    [InlineData(-0.8f, 1.4f, 0.22f)]
    [InlineData(0, 1, 1)]
    [InlineData(0.5f, 0.54f, 1.31f)]
    public void ASoundComesFromItsSide(float side, float left, float right)
    {
        mixer.Play(Tone("middle", MixRole.Music), isLoop: true);
        var middle = Top(Mix(0.5f));
        var other = new Mixer(log);
        other.Play(Tone("side", MixRole.Music), isLoop: true, side: side);
        var heard = new float[Signal.Rate];
        other.Mix(heard);
        Assert.Equal(left * middle, Top(heard.Where((_, i) => i % 2 == 0)), 0.01f);
        Assert.Equal(right * middle, Top(heard.Where((_, i) => i % 2 == 1)), 0.01f);
    }

    [Fact]
    public void ManyLoudSoundsNeverPassFullScale()
    {
        for (var i = 0; i < Mixer.MostEffects; i++)
            mixer.Play(Tone($"blast {i}", MixRole.Blast));
        Assert.InRange(Top(Mix(0.1f)), 0.8f, 1);
    }

    [Fact]
    public async Task ASoundThatCannotBeMadeIsLoggedAndEnds()
    {
        // Keeps the rest of the test off the thread that writes the line. The voice may end a
        // little after that line, hence the waiting below.
        var written = new TaskCompletionSource<LogLine>(TaskCreationOptions.RunContinuationsAsynchronously);
        log.WrittenAtOnce += written.SetResult;
        var voice = mixer.Play(new Clip("Audios/broken", MixRole.Call, _ => throw new InvalidOperationException("no wood")));

        Assert.Contains("Audios/broken", (await written.Task).Message);
        Assert.True(SpinWait.SpinUntil(() => voice.IsStopped, TimeSpan.FromMinutes(5)));
    }

    // Made at once, so that nothing waits for the background.
    private static Clip Tone(string path, MixRole role)
    {
        var clip = new Clip(path, role, _ => Generator.Sine(1, 441), isSeamless: true);
        clip.Samples();
        return clip;
    }

    /// <returns>what the left ear hears</returns>
    private float[] Mix(float seconds)
    {
        var output = new float[(int)(seconds * Signal.Rate) * Mixer.Channels];
        for (var at = 0; at < output.Length; at += Block)
            mixer.Mix(output.AsSpan(at, Math.Min(Block, output.Length - at)));
        return [.. output.Where((_, i) => i % Mixer.Channels == 0)];
    }

    private static float Top(IEnumerable<float> samples) => samples.Max(Math.Abs);
}
