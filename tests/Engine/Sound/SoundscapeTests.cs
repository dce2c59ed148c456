/*
 * Checks that the bed and the calls of a soundscape are heard while its object is switched on and
 * sounds are wanted, and fall silent otherwise. Time moves on the stage; IsHeard then draws two
 * seconds from the mixer and looks for a sample that isn't 0.
 */
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Tests.Sound;

public sealed class SoundscapeTests : IDisposable
{
    private readonly Stage stage = new() { Mixer = new Mixer(new Log()) };

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("wind", "silence", 0)]
    [InlineData("silence", "bird", 41)] // the longest pause between two calls, and a second
    public void ItIsHeardUntilItIsSwitchedOff(string bed, string call, float seconds)
    {
        // A tone of 0 Hz is all zeros, so a row that names silence for the bed or the call tests
        // the other one alone.
        stage.Resources.Add([Tone("wind", 441), Tone("bird", 2000), Tone("silence", 0)]);
        var place = new GameObject("Place") { With = [new Soundscape { Bed = bed, Calls = [call] }] };
        stage.Advance(seconds);
        Assert.True(IsHeard());

        place.IsSwitchedOn = false;
        IsHeard(); // what was under way fades or ends
        stage.Advance(41);
        Assert.False(IsHeard());
    }

    [Fact]
    public void WhoWantsNoSoundsHearsNoWindEither()
    {
        stage.Resources.Add([Tone("wind", 441)]);
        _ = new GameObject("Place") { With = [new Soundscape { Bed = "wind" }] };
        // IsWanted is static and outlives this test; the last round leaves it at true.
        foreach (var isWanted in new[] { true, false, true })
        {
            Soundscape.IsWanted = () => isWanted;
            stage.Advance(0.1f);
            IsHeard(); // what was under way fades
            Assert.Equal(isWanted, IsHeard());
        }
    }

    private static Clip Tone(string path, double hz)
    {
        var clip = new Clip(path, MixRole.Ambience, _ => Generator.Sine(1, hz), isSeamless: true);
        clip.Samples();
        return clip;
    }

    private bool IsHeard()
    {
        var output = new float[2 * Signal.Rate * Mixer.Channels];
        stage.Mixer?.Mix(output);
        return output.Any(sample => sample != 0);
    }
}
