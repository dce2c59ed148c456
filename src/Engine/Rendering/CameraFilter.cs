using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Draws the finished picture of the camera on its object once more through a shader that reads it as uPicture.
/// </summary>
public abstract class CameraFilter : Component
{
    /// <summary>How often it is drawn, each time from what came out before; 0: not at all.</summary>
    public virtual int Passes => 1;

    /// <summary>What one pass draws with; null: the picture stays as it is.</summary>
    public abstract Material? MaterialFor(int pass);
}
