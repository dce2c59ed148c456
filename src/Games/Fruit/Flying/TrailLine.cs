using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Draws the whole way of its object: for whoever wants to see how something flies.</summary>
public sealed class TrailLine : Component
{
    private const float Width = 0.03f;

    private static readonly Color red = "#FF0000";

    private readonly Line line = new() { StartWidth = Width, EndWidth = Width, StartColor = red, EndColor = red };

    /// <summary>In metres.</summary>
    public float pointSpacing { get; set; } = 0.1f;

    public IReadOnlyList<Vector3> points => line.Points;

    protected override void OnCreated()
    {
        GameObject.Add(line);
        line.Points.Add(Transform.Position);
    }

    protected override void OnFrame()
    {
        if (Vector3.Distance(Transform.Position, points[^1]) >= pointSpacing) line.Points.Add(Transform.Position);
    }
}
