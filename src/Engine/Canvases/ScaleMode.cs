namespace Fletchwise.Engine.Canvases;

/// <summary>How a canvas follows the size of the window.</summary>
public enum ScaleMode
{
    /// <summary>One unit is one pixel.</summary>
    None,

    /// <summary>The whole reference area stays visible; the canvas grows in one direction.</summary>
    Expand,

    /// <summary>Keeps the reference width, the height, or something between.</summary>
    Match,
}
