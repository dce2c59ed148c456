using System.Numerics;

namespace HyperspaceGame;

/// <summary>What a <see cref="Move"/> gives its place.</summary>
public interface IMoved
{
    float Radius { get; }

    /// <summary>Where it started.</summary>
    Vector2 Origin { get; }

    void SetPos(Vector2 start);
}
