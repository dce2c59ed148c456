using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests.Range;

public sealed class RingScoreTests
{
    [Theory]
    [InlineData(0, 10.9f)]
    [InlineData(0.125f, 9.8f)] // halves go to the even tenth
    [InlineData(0.375f, 7.2f)]
    [InlineData(0.5f, 6)]
    [InlineData(0.625f, 4.8f)]
    [InlineData(1, 1)]
    [InlineData(1.2f, 1)] // on the straw beside the face
    public void RingsFollowTheDistanceFromTheCentre(float share, float rings)
        => Assert.Equal(rings, RingScore.Of(share, 1), 0.001f);
}
