using System.Collections.Immutable;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Shows many upright copies of one mesh that never move, such as trees and grass. Their places are those of the world.
/// </summary>
public sealed class MeshCopies : Component
{
    /// <summary>null: nothing to show yet.</summary>
    public Mesh? Mesh { get; set; }

    public MaterialSlots Materials { get; init; } = new();

    public ImmutableArray<Instance> Places { get; set; } = [];

    public bool CastsShadow { get; set; } = true;

    protected internal override void OnCreated() => Stage.Drawn.Copies.Add(this);

    protected internal override void OnDestroyed() => Stage.Drawn.Copies.Remove(this);
}
