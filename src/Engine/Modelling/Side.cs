namespace Fletchwise.Engine.Modelling;

/// <summary>Left or right of a body: the letter its bones end with, and its sign on the x axis.</summary>
public readonly record struct Side(string Letter, float X)
{
    private static readonly Side[] Sides = [new("L", -1), new("R", 1)];

    public static ReadOnlySpan<Side> Both => Sides;
}
