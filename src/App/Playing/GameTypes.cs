namespace Fletchwise.App.Playing;

/// <summary>The numbers of the games, and the scene that each is played in.</summary>
public static class GameTypes
{
    public const int FreePractice = 0;
    public const int TimeLimit = 1;
    public const int LocalPK = 2;
    public const int RabbitHunt = 3;
    public const int PheasantHunt = 4;
    public const int WolfHunt = 5;
    public const int RabbitHuntLocalPK = 6;
    public const int PheasantHuntLocalPK = 7;
    public const int WolfHuntLocalPK = 8;
    public const int OnlinePK = 9;
    public const int RabbitHuntOnlinePK = 10;
    public const int PheasantHuntOnlinePK = 11;
    public const int WolfHuntOnlinePK = 12;
    public const int DuckHunt = 13;
    public const int WaveDefence = 14;
    public const int FruitGame = 15;
    public const int SpaceGame = 16;
    public const int Simulator = 17;

    /// <summary>The same game for two players at this machine; null: it is for one.</summary>
    public static int? LocalPKOf(int gameType) => gameType switch
    {
        TimeLimit => LocalPK,
        RabbitHunt => RabbitHuntLocalPK,
        PheasantHunt => PheasantHuntLocalPK,
        WolfHunt => WolfHuntLocalPK,
        _ => null,
    };

    /// <summary>The same game against somebody elsewhere; null: it isn't played online.</summary>
    public static int? OnlinePKOf(int gameType) => gameType switch
    {
        TimeLimit => OnlinePK,
        RabbitHunt => RabbitHuntOnlinePK,
        PheasantHunt => PheasantHuntOnlinePK,
        WolfHunt => WolfHuntOnlinePK,
        _ => null,
    };

    public static string SceneOf(int gameType) => gameType switch
    {
        FreePractice or TimeLimit or LocalPK or OnlinePK => "Game",
        >= RabbitHunt and <= WolfHuntOnlinePK => "GameChallenge",
        DuckHunt => "DuckHunter",
        WaveDefence => "WildAttack",
        FruitGame => "FruitMaster",
        SpaceGame => "Hyperspace01",
        Simulator => "ShotSimulatorScene",
        _ => throw new ArgumentOutOfRangeException(nameof(gameType), gameType, "No such game."),
    };
}
