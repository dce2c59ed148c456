namespace Fletchwise.Desktop.Rendering;

/// <summary>A rectangle of pixels; right and top lie just outside. The empty one has its corners swapped.</summary>
internal readonly record struct Area(int Left, int Bottom, int Right, int Top)
{
    public static Area Empty => new(int.MaxValue, int.MaxValue, int.MinValue, int.MinValue);

    public bool IsEmpty => Left >= Right || Bottom >= Top;
    public int Pixels => IsEmpty ? 0 : (Right - Left) * (Top - Bottom);

    public Area With(in Area other) =>
        new(Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));

    public Area Within(int width, int height) =>
        new(Math.Max(Left, 0), Math.Max(Bottom, 0), Math.Min(Right, width), Math.Min(Top, height));
}
