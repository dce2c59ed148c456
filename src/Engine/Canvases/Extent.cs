namespace Fletchwise.Engine.Canvases;

/// <summary>A size that something wants along one axis; a part below 0 says nothing.</summary>
/// <param name="Flexible">its share of the room that is left over</param>
public readonly record struct Extent(float Min, float Preferred, float Flexible)
{
    public static Extent None => new(-1, -1, -1);

    public Extent Largest(Extent other)
        => new(MathF.Max(Min, other.Min), MathF.Max(Preferred, other.Preferred), MathF.Max(Flexible, other.Flexible));
}
