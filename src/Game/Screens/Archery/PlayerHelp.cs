namespace Fletchwise.Game.Screens.Archery;

/// <summary>What a player has switched on to make the game easier.</summary>
internal struct PlayerHelp
{
    public bool Scope;
    public bool FasterArrow;
}
