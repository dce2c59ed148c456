using System.Globalization;
using System.Numerics;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>Spots before the hunter, in rows of growing distance. Each is held by one wolf at most.</summary>
public sealed class AreaMatrix
{
    // In this order wolves look for a free spot round the one they want.
    private static readonly (int Row, int Column)[] neighbours =
        [(0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1), (1, 0), (1, 1)];

    private readonly Dictionary<object, (int Row, int Column)> occupyDC = [];
    private readonly List<(int Row, int Column)> visited = [];

    public List<List<Vector3>> posMatrix { get; init; } = [];

    /// <summary>Rows in lines, cells with blanks between, each "x_y_z"; empty lines don't count.</summary>
    public static AreaMatrix Parse(string text)
    {
        var matrix = new AreaMatrix();
        foreach (var line in text.Split('\n'))
            if (line.Trim() is { Length: > 0 } row)
                matrix.posMatrix.Add([.. row.Split(' ').Select(ParseCell)]);
        return matrix;
    }

    public override string ToString()
        => string.Join('\n', posMatrix.Select(static row => string.Join(' ', row.Select(static cell
            => string.Create(CultureInfo.InvariantCulture, $"{cell.X}_{cell.Y}_{cell.Z}")))));

    /// <summary>Takes the spot that is nearest to a place, or the first free one round it, and gives up the old one.</summary>
    /// <returns>false: all are taken</returns>
    public bool occupyPos(Vector3 p, object obj)
    {
        if (Nearest(p) is not { } nearest) return false;
        if (TryOccupy(nearest, obj)) return true;

        visited.Clear();
        visited.Add(nearest);
        for (var i = 0; i < visited.Count; i++)
            foreach (var (row, column) in neighbours)
            {
                var cell = (visited[i].Row + row, visited[i].Column + column);
                if (!Exists(cell) || visited.Contains(cell)) continue;
                if (TryOccupy(cell, obj)) return true;
                visited.Add(cell);
            }

        return false;
    }

    public void releaseOccupy(object obj) => occupyDC.Remove(obj);

    /// <returns>null: it is free</returns>
    public object? checkOccupy(int r, int c)
    {
        foreach (var (occupant, cell) in occupyDC)
            if (cell == (r, c))
                return occupant;
        return null;
    }

    /// <summary>Whoever is there already.</summary>
    public void Occupy(int r, int c, object obj) => occupyDC[obj] = (r, c);

    /// <returns>null: it holds none</returns>
    public Vector3? PlaceOf(object obj) => occupyDC.TryGetValue(obj, out var cell) ? posMatrix[cell.Row][cell.Column] : null;

    private static Vector3 ParseCell(string text)
    {
        var numbers = text.Split('_');
        return new Vector3(Number(0), Number(1), Number(2));

        float Number(int i) => float.Parse(numbers[i], CultureInfo.InvariantCulture);
    }

    private bool TryOccupy((int Row, int Column) cell, object obj)
    {
        var occupant = checkOccupy(cell.Row, cell.Column);
        if (occupant is not null && occupant != obj) return false;
        Occupy(cell.Row, cell.Column, obj);
        return true;
    }

    private bool Exists((int Row, int Column) cell)
        => cell.Row >= 0 && cell.Row < posMatrix.Count && cell.Column >= 0 && cell.Column < posMatrix[cell.Row].Count;

    private (int Row, int Column)? Nearest(Vector3 place)
    {
        (int, int)? nearest = null;
        var least = float.PositiveInfinity;
        for (var row = 0; row < posMatrix.Count; row++)
            for (var column = 0; column < posMatrix[row].Count; column++)
            {
                var meters = Bearings.LevelDistance(posMatrix[row][column], place);
                if (meters < least) (least, nearest) = (meters, (row, column));
            }

        return nearest;
    }
}
