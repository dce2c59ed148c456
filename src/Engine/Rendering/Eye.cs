using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>From where something is seen: what turns itself towards the player needs no more.</summary>
public readonly record struct Eye(Vector3 Position, Vector3 Right, Vector3 Up)
{
    public static Eye Of(Camera camera) => new(camera.Transform.Position, camera.Transform.Right, camera.Transform.Up);
}
