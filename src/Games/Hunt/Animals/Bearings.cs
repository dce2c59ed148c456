using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Directions over the ground, as animals and hunters take them.</summary>
public static class Bearings
{
    /// <summary>How far to both sides of straight ahead the hunt goes on.</summary>
    public const float WidestDegrees = 14;

    public static float LevelDistance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    /// <summary>So far away from a place, turned from its forward by some degrees to the right.</summary>
    public static Vector3 Ahead(this Transform place, float meters, float degrees)
        => place.Position + Rotation.Turn(Vector3.UnitY, degrees).Times(place.Forward.Unit()) * meters;

    /// <summary>The same in a random direction of the hunt.</summary>
    public static Vector3 SomewhereAhead(this Transform place, float meters)
        => place.Ahead(meters, place.GameObject.Stage.Dice.Real(-WidestDegrees, WidestDegrees));
}
