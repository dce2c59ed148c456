namespace Fletchwise.Engine.Canvases;

/// <summary>A width for each side of a rectangle: padding, margins, the borders of a picture that stretches.</summary>
public readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }

    public float Across => Left + Right;
    public float Upright => Bottom + Top;

    public static implicit operator Edges(float all) => new(all);

    public static Edges operator *(Edges edges, float factor)
        => new(edges.Left * factor, edges.Bottom * factor, edges.Right * factor, edges.Top * factor);
}
