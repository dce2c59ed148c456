using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Tests.Sound;

public sealed class SoundSourceTests : IDisposable
{
    private static readonly Clip Second = new("second", MixRole.Call, _ => Generator.Sine(1, 441), isSeamless: true);
    private static readonly Clip Half = new("half", MixRole.Call, _ => Generator.Sine(0.5, 441), isSeamless: true);

    private readonly Stage stage = new();
    private readonly SoundSource source;

    public SoundSourceTests()
    {
        source = new GameObject("Speaker").Add<SoundSource>();
        source.Clip = Second;
        stage.Advance(0.1f);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ItPlaysAsLongAsItsClipAlsoWhileTheGameStandsStill()
    {
        stage.Clock.Scale = 0;
        source.Play();
        stage.Advance(0.9f);
        Assert.True(source.IsPlaying);
        stage.Advance(0.2f);
        Assert.False(source.IsPlaying);

        source.IsLoop = true;
        source.Play();
        stage.Advance(10.5f);
        Assert.True(source.IsPlaying);
        Assert.Equal(Signal.Rate / 2, source.Sample, 50d);
    }

    [Fact]
    public void ItGoesOnWhereItWasPausedAndBeginsAnewOtherwise()
    {
        source.Play();
        stage.Advance(0.5f);
        source.Pause();
        stage.Advance(2);
        Assert.False(source.IsPlaying);
        Assert.Equal(Signal.Rate / 2, source.Sample, 50d);

        source.Play();
        stage.Advance(0.4f);
        Assert.True(source.IsPlaying);
        stage.Advance(0.2f);
        Assert.False(source.IsPlaying);

        source.Sample = Signal.Rate - 3000;
        source.Play();
        Assert.Equal(Signal.Rate - 3000, source.Sample);
        source.Play();
        Assert.Equal(0, source.Sample);
    }

    [Fact]
    public void ANewClipAMissingClipAndASwitchedOffObjectEndIt()
    {
        stage.Mixer = new Mixer(new Log());
        source.Play();
        source.Clip = Half;
        Assert.False(source.IsPlaying);

        source.Play();
        source.GameObject.IsSwitchedOn = false;
        Assert.False(source.IsPlaying);
        source.Play();
        Assert.False(source.IsPlaying);

        source.GameObject.IsSwitchedOn = true;
        source.Clip = null;
        source.Play();
        SoundSource.PlayOnce(null);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Sample);
    }

    [Fact]
    public void ACopyIsSilentButPlaysTheSameClip()
    {
        source.Volume = 0.25f;
        source.Play();
        var copy = source.GameObject.Copy().Need<SoundSource>();

        Assert.Equal((Second, 0.25f, false), (copy.Clip, copy.Volume, copy.IsPlaying));
        copy.Clip = null;
        Assert.True(source.IsPlaying);
    }
}
