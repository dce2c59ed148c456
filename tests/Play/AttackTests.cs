namespace Fletchwise.Play.Tests;

/// <summary>For hours of this: <c>dotnet run --project bench -c Release Attacks SEED MINUTES</c>.</summary>
public sealed class AttackTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NothingIsLostAndNothingEscapes(int seed)
    {
        var attacker = new Attacker(seed);
        attacker.BreakStore(times: 4);
        attacker.BreakRecords(40);
        attacker.BreakFrames(seconds: 10);
        attacker.BreakPictures(200);
        attacker.BreakBytes(500);
        attacker.BreakMessages(50);
        attacker.JumpClock(times: 8);
        Assert.Empty(attacker.Faults);
    }
}
