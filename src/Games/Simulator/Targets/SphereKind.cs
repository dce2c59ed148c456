using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>In what a ball differs from the usual one, which stands still and bursts at the first hit.</summary>
public sealed record SphereKind
{
    public static readonly SphereKind Usual = new();

    public string Template { get; init; } = TargetTemplates.Sphere;

    /// <summary>null: as the player likes it</summary>
    public Color? Colour { get; init; }

    /// <summary>While it is aimed at; null: it stays as it is</summary>
    public Color? AimedColour { get; init; }

    /// <summary>As many hits, or as many seconds of aim, as it bears.</summary>
    public float Health { get; init; } = 1;

    public bool ShowsHealth { get; init; }

    public ReduceHealthTriggerType WornBy { get; init; } = ReduceHealthTriggerType.OnClick;

    /// <summary>It goes from one place to the next, and all the way back; empty: it stands still</summary>
    public IReadOnlyList<Vector3> Way { get; init; } = [];

    /// <summary>The place of its way to which it goes first.</summary>
    public int FirstPlace { get; init; }

    public float MetersPerSecond { get; init; } = 5;
}
