namespace Fletchwise.Menus.Cameras;

/// <summary>Where the player is on his way to a known screen.</summary>
public enum ScreenPositioningStep
{
    None,
    Start,

    /// <summary>A search has ended, well or not.</summary>
    AutoEnd,

    /// <summary>He marks the corners with taps or with his light.</summary>
    Marker,

    /// <summary>He drags them.</summary>
    Manual,

    /// <summary>He makes the camera's picture clearer.</summary>
    LightCtrl,

    /// <summary>Two results are there to choose from.</summary>
    Successful,
}
