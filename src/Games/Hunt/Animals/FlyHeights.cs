namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Gives each pheasant a height of its own, so that they don't meet in the air.</summary>
public sealed class FlyHeights
{
    private const float Rest = 2.5f;

    private static readonly float[] preFlyHeights = [1.3f, 2.3f];

    private readonly object?[] owners = new object?[preFlyHeights.Length];

    /// <returns>the lowest one that is free, in metres; the last one is for all who come later</returns>
    public float Take(object bird)
    {
        var free = Array.IndexOf(owners, null);
        if (free < 0) return Rest;
        owners[free] = bird;
        return preFlyHeights[free];
    }

    public void Release(object bird)
    {
        for (var i = 0; i < owners.Length; i++)
            if (owners[i] == bird)
                owners[i] = null;
    }
}
