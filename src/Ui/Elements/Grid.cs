using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Elements;

/// <summary>Cells of one size, row by row.</summary>
public sealed class Grid : Group
{
    public required Vector2 Cell { get; init; }

    public Vector2 Spacing { get; init; } = new(20);

    /// <summary>0: as many as fit</summary>
    public int Columns { get; init; }

    /// <summary>Whether the columns share all the width that there is; the cells are then at least as wide as said.</summary>
    public bool IsEven { get; init; }

    public Alignment Align { get; init; } = Alignment.UpperLeft;

    protected override Surround Within => Surround with { Flow = Axis.Across };

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new GridLayout
        {
            CellSize = Cell, Spacing = Spacing, Columns = Columns, SharesWidth = IsEven, ChildAlignment = Align,
        });
        RaiseChildren();
    }
}
