namespace Fletchwise.Device.Aiming;

/// <summary>Who has the first player's trigger.</summary>
public enum Hand
{
    /// <summary>His own controller was lost, and is looked for.</summary>
    Nobody,
    Own,
    Mouse,

    /// <summary>There is no controller: he draws with a finger, or with the mouse as if it was one.</summary>
    Finger,
}
