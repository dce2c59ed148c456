/*
 * Checks that a clip made afresh gives the same samples for the same take, while its two takes
 * differ from each other.
 */
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;

namespace Fletchwise.Engine.Tests.Sound;

public sealed class ClipTests
{
    [Fact]
    public void ASoundIsTheSameInEveryRunButHasTakesThatDiffer()
    {
        Assert.Equal(Wind().Samples(1), Wind().Samples(1));
        Assert.NotEqual(Wind().Samples(0), Wind().Samples(1));

        static Clip Wind() => new("wind", MixRole.Small, dice => Generator.Pink(dice, 0.1), takes: 2);
    }
}
