namespace Fletchwise.Play.Tests;

/// <summary>For hours of this: <c>dotnet run --project bench -c Release Monkeys SEED HOURS</c>.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void NoNonsenseBreaksTheGame(int seed)
    {
        using var game = new GameStage();
        game.Advance(5);
        var monkey = new Monkey(game, seed);
        for (var round = 0; round < 3; round++)
        {
            monkey.Play(seconds: 40);
            monkey.PlayOn();
            monkey.GoHome();
        }

        Assert.Empty(monkey.Faults);
    }
}
