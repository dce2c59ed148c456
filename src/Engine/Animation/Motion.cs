using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>A movement that a body can play. It has a length even where nothing is seen of it: games wait for its end.</summary>
public sealed class Motion(string name, float seconds)
{
    public string Name { get; } = name;

    public float Seconds { get; } = MathF.Max(seconds, 0.001f);

    /// <summary>The pose of a creature at a moment; null: no creature plays it.</summary>
    public Action<Pose, float>? Bend { get; init; }

    /// <summary>Puts the parts of an object where they are at a moment; null: no parts move.</summary>
    public Action<Transform, float>? Move { get; init; }

    /// <summary>Moments that others wait for, in their order: the strike of an attack, the fire of a cannon.</summary>
    public IReadOnlyList<MotionMark> Marks { get; init; } = [];
}
