using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>A ball that shows a spot of the wolves, and whether it is taken. Without it there is no such spot.</summary>
public sealed class WolfActGridCell : Component
{
    public required Vector3 pos { get; init; }

    protected override void OnFrame()
    {
        if (WolfActGrid.ins is not { } grid) return;
        var isTaken = Wolf.wolfSet.Any(wolf => grid.areaMatrix.PlaceOf(wolf) == pos);
        Need<MeshRenderer>().Material = grid.sphereMaterials[isTaken ? 1 : 0];
    }

    protected override void OnDestroyed()
    {
        if (WolfActGrid.ins is not { IsDestroyed: false } grid) return;
        foreach (var row in grid.areaMatrix.posMatrix) row.RemoveAll(cell => cell == pos);
        Log.Warning($"网格单元{Name}移除成功");
    }
}
