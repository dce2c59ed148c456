using System.Numerics;

namespace Fletchwise.Engine.Scenes;

/// <summary>The window, or what a test says it is. Read it afresh at each use: a player resizes.</summary>
public sealed class Screen
{
    /// <summary>At once, so that whoever follows the size is never behind it.</summary>
    public event Action? Resized;

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    public bool IsFullScreen { get; set; }

    /// <summary>The system's own pointer. Whoever aims with the mouse has a better one.</summary>
    public bool ShowsMousePointer { get; set; } = true;

    /// <summary>
    /// How many samples of each pixel smooth the edges of the world: 0, 2, 4 or 8. Without a real graphics chip there are none.
    /// </summary>
    public int Antialiasing { get; set; } = 4;

    /// <summary>Nobody cuts corners off a television: all of it.</summary>
    public Vector4 SafeArea => new(0, 0, Width, Height);

    public void Resize(int width, int height)
    {
        // A window that is folded away reports nothing; a picture of no size has no aspect.
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        if ((width, height) == (Width, Height)) return;
        (Width, Height) = (width, height);
        Resized.Tell();
    }
}
