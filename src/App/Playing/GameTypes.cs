namespace Fletchwise.App.Playing;

/// <summary>The numbers of the games, as records and servers know them.</summary>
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
}
