using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A component that has a say in where the graphic beside it is hit.</summary>
public interface IHitFilter
{
    /// <param name="screenPoint">in pixels from the lower left corner, within the rectangle</param>
    /// <param name="camera">that shows the canvas; null: it lies right on the screen</param>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
