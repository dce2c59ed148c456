namespace Fletchwise.App.Playing;

/// <summary>Of two players before one screen: the first has the left half.</summary>
public enum PlayerType { FirstPlayer, SecondPlayer }
