namespace Fletchwise.Games.Wall.Tables;

/// <param name="atk">what one strike takes from the wall</param>
/// <param name="cd">the seconds between two strikes</param>
public readonly record struct WeaponData(int atk, int cd, string? atkAnim);
