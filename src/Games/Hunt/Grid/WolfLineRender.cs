using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>A line from a wolf to the spot that it has claimed.</summary>
public sealed class WolfLineRender : Component
{
    private Vector3 destination;

    public void SetDestination(Vector3 des) => destination = des;

    protected override void OnAfterFrame()
    {
        var points = Need<Line>().Points;
        points.Clear();
        points.AddRange([Transform.Position, destination]);
    }
}
