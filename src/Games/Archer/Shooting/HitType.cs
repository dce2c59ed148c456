/*
 * Sorts what a shot hit into fixed numbers, without 3.
 */
namespace Fletchwise.Games.Archer.Shooting;

public enum HitType { None = 0, TargetInRing = 1, TargetOutRing = 2, NotTarget = 4, Animal = 5 }
