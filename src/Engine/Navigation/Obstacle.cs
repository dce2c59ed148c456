using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>A round thing that agents walk round: a tree, a stone.</summary>
public sealed class Obstacle : Component
{
    private Ground? ground;

    /// <summary>In metres, whatever the scale of its object.</summary>
    public float Radius { get; set; } = 0.5f;

    /// <summary>null: the first one of the scene</summary>
    public Ground? Ground { get; init; }

    protected internal override void OnEnabled()
    {
        ground = Ground ?? Stage.Find<Ground>();
        ground?.Obstacles.Add(this);
    }

    protected internal override void OnDisabled() => ground?.Obstacles.Remove(this);
}
