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

    /// <summary>Nobody cuts corners off a television: all of it.</summary>
    public Vector4 SafeArea => new(0, 0, Width, Height);

    public void Resize(int width, int height)
    {
        // A window that is folded away reports nothing; a picture of no size has no aspect.
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        Resized?.Invoke();
    }
}
