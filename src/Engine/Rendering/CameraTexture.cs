namespace Fletchwise.Engine.Rendering;

/// <summary>What a camera draws into instead of the window, for a canvas or a surface to show.</summary>
public sealed class CameraTexture(int width, int height) : Texture(width, height)
{
    /// <summary>
    /// Whether <see cref="Texture.Pixels"/> follow each picture. That takes time, so only for whoever reads them.
    /// </summary>
    public bool KeepsPixels { get; set; }
}
