/*
 * Checks how a sound source starts, pauses, loops and ends, and from which side it is heard. The
 * constructor makes a Speaker with a clip of one second, and the tests move the stage on to let it
 * play. For hearing, Balance places the source, plays it and compares both ears in what the
 * stage's mixer gives, so those tests set a mixer first.
 */
using System.Numerics;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Rendering;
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
        // The clock of the game is held, and still the clip of one second runs on: it plays at 0.9
        // s and is over at 1.1 s.
        stage.Clock.Hold(new GameObject());
        source.Play();
        stage.Advance(0.9f);
        Assert.True(source.IsPlaying);
        stage.Advance(0.2f);
        Assert.False(source.IsPlaying);

        source.IsLoop = true;
        source.Play();
        stage.Advance(10.5f);
        Assert.True(source.IsPlaying);
        // 10.5 s are ten rounds of the clip and a half, so the position is back at half a second,
        // give or take 50 samples.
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

        // Goes on from 0.5 s: after 0.4 s more it is at 0.9 and plays, after another 0.2 s it has
        // passed its end.
        source.Play();
        stage.Advance(0.4f);
        Assert.True(source.IsPlaying);
        stage.Advance(0.2f);
        Assert.False(source.IsPlaying);

        source.Sample = Signal.Rate - 3000;
        source.Play();
        Assert.Equal(Signal.Rate - 3000, source.Sample);
        // Play on a source that is already playing starts again from 0, while a position set when
        // it stood still was kept.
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
    public void ItIsHeardWhereItIsSeen()
    {
        stage.Mixer = new Mixer(new Log());
        // Makes the samples beforehand, so that Balance doesn't measure silence while they are
        // still being made.
        Second.Samples();
        _ = new GameObject("Eye") { At = new(0, 1.7f, 0), With = [new Camera()] };
        source.IsLoop = true;
        Assert.Equal(1, Balance(new(0, 0, 10)), 0.05f);
        Assert.InRange(Balance(new(6, 0, 10)), 1.5f, 4);
        Assert.InRange(Balance(new(-6, 0, 10)), 0.25f, 0.7f);
        // What hangs from the archer is not in one ear.
        Assert.InRange(Balance(new(0.09f, 0, -0.1f)), 0.9f, 1.2f);
        source.IsEverywhere = true;
        Assert.Equal(1, Balance(new(6, 0, 10)), 0.05f);
    }

    [Fact]
    public void OfTwoWhoShareTheScreenEachIsHeardOnHisHalf()
    {
        stage.Mixer = new Mixer(new Log());
        Second.Samples();
        source.IsLoop = true;
        var first = Eye(new(-2, 0, 0), left: 0);
        first.GameObject.Tag = Camera.MainTag;
        // The eyes stand 4 apart with half the screen each. What is straight ahead of the left one
        // is heard on the left, and likewise on the right, instead of both in the middle.
        _ = Eye(new(2, 0, 0), left: 0.5f);
        Judge();
        // His arrow is followed.
        first.Enabled = false;
        _ = Eye(new(-2, 0, 20), left: 0);
        Judge();

        static Camera Eye(Vector3 place, float left)
            => new GameObject("Eye") { At = place, With = [new Camera { Viewport = new(left, 0, 0.5f, 1) }] }.Need<Camera>();

        void Judge()
        {
            Assert.InRange(Balance(new(-2, 0, 30)), 0.3f, 0.6f);
            Assert.InRange(Balance(new(2, 0, 30)), 1.7f, 3.3f);
        }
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

    /// <returns>how much louder it is in the right ear</returns>
    private float Balance(Vector3 place)
    {
        source.Transform.Position = place;
        // Begins the clip anew at the new place. Only the second Mix is measured; a result of 1
        // means equal in both ears, and more means louder on the right.
        source.Play();
        stage.Advance(0.1f);
        var heard = new float[Signal.Rate];
        stage.Mixer?.Mix(heard); // the sound before this one fades out
        stage.Mixer?.Mix(heard);
        return heard.Where((_, i) => i % 2 == 1).Max() / heard.Where((_, i) => i % 2 == 0).Max();
    }
}
