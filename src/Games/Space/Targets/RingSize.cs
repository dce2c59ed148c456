namespace HyperspaceGame;

/// <summary>How large a target is, against the size that its rings are measured in.</summary>
public readonly record struct RingSize(float Factor)
{
    private const float baseScale = 0.8f, PictureUnits = 547;

    private static readonly float[] limits = [22, 44, 66, 88, 110, 130, 152, 173, 195, 216];

    public static readonly RingSize Big = new(0.5856f), Middle = new(0.346f), Small = new(0.2199f);

    public float Scale => Factor * baseScale;

    public float Radius => Scale * PictureUnits / 2;

    /// <summary>Of all rings together; beyond them is but the rim.</summary>
    public float RingsRadius => Scale * limits[^1];

    /// <param name="offCentre">in units of the canvas</param>
    /// <returns>0: on the rim</returns>
    public int PointsAt(float offCentre)
    {
        for (var ring = 0; ring < limits.Length; ring++)
            if (offCentre / Scale <= limits[ring]) return 10 - ring;
        return 0;
    }
}
