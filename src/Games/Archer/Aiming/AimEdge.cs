namespace Fletchwise.Games.Archer.Aiming;

/// <summary>The edge of the picture at which an aim was stopped. The text that tells the player ends with its number.</summary>
public static class AimEdge
{
    public const int None = -1, Left = 0, Right = 1, Top = 2, Bottom = 3;
}
