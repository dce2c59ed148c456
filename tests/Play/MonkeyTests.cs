/*
 * Lets a seeded Monkey loose on a running game and requires that it noted no faults. One stage
 * serves for all rounds of a test, and each round calls Play, PlayOn and GoHome in this order, so
 * what one round leaves behind meets the next.
 */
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

    /// <summary>For hours of this, the last word is <c>scene=Home</c>.</summary>
    [Fact]
    public void NoNonsenseBreaksThePagesOfControllersThatComeAndGo()
    {
        var unpacker = new Unpacker("TAVRO");
        using var game = unpacker.Game;
        game.Advance(5);
        var monkey = new Monkey(game, seed: 4, pastime: unpacker.DoAny);
        for (var round = 0; round < 2; round++)
        {
            monkey.Play(seconds: 100);
            monkey.PlayOn();
            monkey.GoHome();
        }

        Assert.Empty(monkey.Faults);
        // An empty fault list would also come from a game to which no controller was ever linked,
        // so the log has to show a connection.
        Assert.Contains(game.Logged, static line => line.Contains("连接成功"));
    }
}
