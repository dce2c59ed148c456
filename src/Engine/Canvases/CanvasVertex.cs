using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A corner of what a graphic draws, in the units of its rectangle.</summary>
public struct CanvasVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Tint Color;
    public Vector2 Uv;

    public static CanvasVertex Default => new()
    {
        Normal = new Vector3(0, 0, -1),
        Tangent = new Vector4(1, 0, 0, -1),
        Color = new Tint(255, 255, 255),
    };
}
