namespace Fletchwise.App.Settings;

/// <summary>Where the player stands before which screen.</summary>
public sealed class BowRotateConvert
{
    private const float MetersPerInch = 0.0254f;

    // The diagonal of a picture 16 wide and 9 high.
    private const float DiagonalOf16By9 = 18.35756f;

    /// <summary>Diagonal, in inches.</summary>
    public float screenSize = 60;

    /// <summary>In metres.</summary>
    public float screenDistance = 2.5f;

    /// <summary>Vertical, in degrees.</summary>
    public float fieldOfView = 25;

    /// <summary>In metres: from here the screen fills the same angle as the picture on it.</summary>
    public float GetAdviseScreenDistance()
        => screenSize * MetersPerInch / DiagonalOf16By9 * 9 * 0.5f / MathF.Tan(fieldOfView * 0.5f / 180 * MathF.PI);

    /// <summary>How far the picture turns when the bow turns by one.</summary>
    public float GetRate() => 1;
}
