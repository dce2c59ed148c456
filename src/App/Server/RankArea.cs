namespace Fletchwise.App.Server;

/// <summary>Whom a ranking compares.</summary>
public enum RankArea
{
    World,
    Country,
    City,
}
