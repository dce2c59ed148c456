using System.Numerics;

namespace Fletchwise.Games.Wall.Tables;

/// <param name="wayPoint">x and z on the ground, in the order of the way</param>
public readonly record struct WayPointData(int id, int spawnGroup, int weight, List<Vector2>? wayPoint);
