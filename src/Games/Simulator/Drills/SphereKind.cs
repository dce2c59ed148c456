using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>In what a ball differs from the usual one, which stands still and bursts at the first hit.</summary>
public sealed record SphereKind
{
    public static readonly SphereKind Usual = new();

    public string Template { get; init; } = "Prefabs/SphereTarget";

    /// <summary>null: as the player likes it</summary>
    public Color? Colour { get; init; }

    /// <summary>While it is aimed at; null: it stays as it is</summary>
    public Color? AimedColour { get; init; }

    public float Health { get; init; } = 1;

    public bool ShowsHealth { get; init; }

    /// <summary>What wears it down.</summary>
    public ReduceHealthTriggerType WornBy { get; init; } = ReduceHealthTriggerType.OnClick;

    public ReduceHealthType Loses { get; init; } = ReduceHealthType.Per;

    /// <summary>It goes from one to the next, and all the way back; null: it stands still</summary>
    public List<Vector3>? Way { get; init; }

    /// <summary>The place of its way to which it goes first.</summary>
    public int FirstPlace { get; init; }

    public float MetersPerSecond { get; init; } = 5;
}
