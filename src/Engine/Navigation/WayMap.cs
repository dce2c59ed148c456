using System.Numerics;

namespace Fletchwise.Engine.Navigation;

/// <summary>How much room there is between the obstacles of a ground, in small squares, and the ways through it.</summary>
internal sealed class WayMap
{
    // Squares are no smaller than this, and never more than so many to a side.
    private const float SmallestSquare = 0.25f;
    private const int MostToASide = 240;

    /// <summary>More room than this makes no difference.</summary>
    private const float WideMeters = 3;

    private static readonly (int X, int Y, float Length)[] steps =
    [
        (1, 0, 1), (-1, 0, 1), (0, 1, 1), (0, -1, 1),
        (1, 1, 1.4142f), (-1, 1, 1.4142f), (1, -1, 1.4142f), (-1, -1, 1.4142f),
    ];

    private readonly Vector2 corner;
    private readonly float square;
    private readonly int columns, rows;
    private readonly float[] room;

    // Of the search: what it costs to get to a square, from where, and in which search that was found.
    private readonly float[] costs;
    private readonly int[] origins, searches;
    private readonly PriorityQueue<int, float> open = new();
    private int search;

    public WayMap(List<Obstacle> obstacles)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var obstacle in obstacles)
        {
            obstacle.HasChanged();
            min = Vector2.Min(min, obstacle.Middle - new Vector2(obstacle.Reach));
            max = Vector2.Max(max, obstacle.Middle + new Vector2(obstacle.Reach));
        }

        // Round it all is free ground, so that everything can be walked round.
        corner = min - new Vector2(WideMeters);
        var size = max - corner + new Vector2(WideMeters);
        square = MathF.Max(SmallestSquare, MathF.Max(size.X, size.Y) / MostToASide);
        (columns, rows) = ((int)(size.X / square) + 2, (int)(size.Y / square) + 2);
        room = new float[columns * rows];
        (costs, origins, searches) = (new float[room.Length], new int[room.Length], new int[room.Length]);
        Array.Fill(room, WideMeters);
        foreach (var obstacle in obstacles) Mark(obstacle);
    }

    /// <summary>How many squares all searches have looked at.</summary>
    public long Effort { get; private set; }

    /// <summary>Whether somebody so wide certainly touches nothing here.</summary>
    public bool HasRoom(Vector2 at, float radius) => RoomAt(at) > radius + square;

    /// <summary>Whether somebody so wide can walk straight from one point to another.</summary>
    public bool IsFree(Vector2 from, Vector2 to, float radius)
    {
        var length = Vector2.Distance(from, to);
        for (var gone = 0f; gone < length;)
        {
            // Whoever leans against a wall may leave it.
            var needed = gone < square * 2 ? radius - square / 2 : radius;
            var left = RoomAt(Vector2.Lerp(from, to, gone / length)) - needed;
            if (left < 0) return false;
            gone += MathF.Max(left, square / 2);
        }
        return RoomAt(to) >= radius;
    }

    /// <summary>Collects the points of the shortest way; where there is none, of the way that comes nearest.</summary>
    /// <param name="way">is emptied first</param>
    public void Find(Vector2 from, Vector2 to, float radius, List<Vector2> way)
    {
        way.Clear();
        var (start, goal) = (FreeSquare(from, radius), FreeSquare(to, radius));
        search++;
        open.Clear();
        Reach(start, start, 0, Guess(start, goal));

        var (nearest, left) = (start, Guess(start, goal));
        while (open.TryDequeue(out var at, out _))
        {
            Effort++;
            if (Guess(at, goal) is var guess && guess < left) (nearest, left) = (at, guess);
            if (at == goal) break;

            int column = at % columns, row = at / columns;
            foreach (var (x, y, length) in steps)
            {
                if (column + x < 0 || column + x >= columns || row + y < 0 || row + y >= rows) continue;
                var next = at + x + y * columns;
                var cost = costs[at] + length;
                if (room[next] < radius || (searches[next] == search && costs[next] <= cost)) continue;
                Reach(next, at, cost, Guess(next, goal));
            }
        }

        if (nearest == goal && RoomAt(to) >= radius) way.Add(to);
        for (var at = nearest; at != start; at = origins[at]) way.Add(Middle(at));
        way.Reverse();
    }

    private void Reach(int square, int from, float cost, float left)
    {
        (costs[square], origins[square], searches[square]) = (cost, from, search);
        open.Enqueue(square, cost + left);
    }

    private float Guess(int from, int to)
    {
        int x = Math.Abs(from % columns - to % columns), y = Math.Abs(from / columns - to / columns);
        return Math.Max(x, y) + 0.4142f * Math.Min(x, y);
    }

    /// <summary>The nearest square with room enough; outside of the map, the one at its edge.</summary>
    private int FreeSquare(Vector2 point, float radius)
    {
        var place = (point - corner) / square;
        int column = Math.Clamp((int)place.X, 0, columns - 1), row = Math.Clamp((int)place.Y, 0, rows - 1);
        for (var ring = 0; ring < Math.Max(columns, rows); ring++)
        {
            var (best, nearest) = (-1, float.MaxValue);
            for (var y = Math.Max(row - ring, 0); y <= Math.Min(row + ring, rows - 1); y++)
                for (var x = Math.Max(column - ring, 0); x <= Math.Min(column + ring, columns - 1); x++)
                {
                    var isOnRing = Math.Abs(x - column) == ring || Math.Abs(y - row) == ring;
                    if (!isOnRing || room[x + y * columns] < radius) continue;
                    var distance = Vector2.DistanceSquared(point, Middle(x + y * columns));
                    if (distance < nearest) (best, nearest) = (x + y * columns, distance);
                }
            if (best >= 0) return best;
        }
        return column + row * columns;
    }

    private Vector2 Middle(int at) => corner + new Vector2(at % columns + 0.5f, at / columns + 0.5f) * square;

    private float RoomAt(Vector2 point)
    {
        var place = (point - corner) / square - new Vector2(0.5f);
        int column = (int)MathF.Floor(place.X), row = (int)MathF.Floor(place.Y);
        if (column < 0 || row < 0 || column >= columns - 1 || row >= rows - 1) return WideMeters;
        var at = column + row * columns;
        var (x, y) = (place.X - column, place.Y - row);
        return float.Lerp(
            float.Lerp(room[at], room[at + 1], x), float.Lerp(room[at + columns], room[at + columns + 1], x), y);
    }

    private void Mark(Obstacle obstacle)
    {
        var reach = new Vector2(obstacle.Reach + WideMeters);
        var (from, to) = ((obstacle.Middle - reach - corner) / square, (obstacle.Middle + reach - corner) / square);
        for (var row = Math.Max((int)from.Y, 0); row <= Math.Min((int)to.Y, rows - 1); row++)
            for (var column = Math.Max((int)from.X, 0); column <= Math.Min((int)to.X, columns - 1); column++)
            {
                var at = column + row * columns;
                room[at] = MathF.Min(room[at], obstacle.Distance(Middle(at), out _));
            }
    }
}
