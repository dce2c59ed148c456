namespace Fletchwise.Menus.Controller;

/// <summary>A sensor of one player's controller, as a calibration deals with it.</summary>
public interface ISensor
{
    /// <summary>It is calibrated, now or from before.</summary>
    bool IsGood { get; }

    /// <summary>
    /// How much of what it needs was measured, from 0 to 1; null: it is done when it is good, and has its time for that
    /// </summary>
    float? Share { get; }

    void Begin();

    /// <summary>What was measured holds from now on.</summary>
    void Keep();

    /// <summary>Back to the last good calibration.</summary>
    void Restore();
}
