using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Device.Tests;

/// <summary>The first steps of evenings with bows, of which one is lost. <c>bench LostFrames</c> plays them all.</summary>
public sealed class LostFrameTests
{
    private const int Steps = 22; // until a bow is awake

    [Theory]
    [InlineData("known")]
    [InlineData("two")]
    public void WhateverIsLostWhileABowWakesUpItAimsAndShoots(string evening)
    {
        var whole = BowEvening.Play(evening, Stumble.Lost);
        for (var step = 0; step < Steps; step++)
            Assert.Equal((step, whole), (step, BowEvening.Play(evening, Stumble.Lost, step)));
    }
}
