namespace Fletchwise.Games.Tests.Range;

public sealed class SteadyFrameTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AimingAllocatesNothing(bool hasController)
    {
        using var archer = new Archer(hasController: hasController);
        // The sensor chain keeps its last thousand poses: then it is full.
        archer.Draw().Game.Advance(12);
        Assert.Equal(0, archer.Game.AllocatedIn(1));
    }
}
