namespace Fletchwise.Engine.Sound.Synthesis;

/// <summary>Where a sound is heard: size, seconds until its echo is gone, the treble that survives, clear echoes.</summary>
public sealed record Place(double Size, double Fall, double TrebleHz, params (double Seconds, double Level)[] Echoes)
{
    /// <summary>Concrete shooting range.</summary>
    public static readonly Place Range = new(1.0, 0.85, 6500, (0.011, 0.5), (0.019, 0.4), (0.031, 0.35), (0.047, 0.25));

    /// <summary>Clearing with a line of trees.</summary>
    public static readonly Place Forest = new(3.2, 1.5, 2600, (0.09, 0.16), (0.17, 0.2), (0.26, 0.12), (0.41, 0.07));

    public static readonly Place Field = new(2.4, 0.6, 3200, (0.06, 0.1), (0.14, 0.12));

    /// <summary>Warm hall for music and signals.</summary>
    public static readonly Place Hall = new(1.7, 1.6, 4500, (0.017, 0.25), (0.029, 0.2));

    /// <summary>Small room, takes the dryness off.</summary>
    public static readonly Place Room = new(0.45, 0.3, 5000, (0.005, 0.3), (0.009, 0.25));
}
