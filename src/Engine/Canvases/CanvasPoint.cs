using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A vertex of a canvas as the graphics card reads it. On a canvas over the screen, positions are pixels.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct CanvasPoint
{
    public const int SizeInBytes = 24;

    public Vector3 Position;
    public Vector2 Uv;
    public Tint Color;

    internal static CanvasPoint Between(in CanvasPoint a, in CanvasPoint b, float share) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, share),
        Uv = Vector2.Lerp(a.Uv, b.Uv, share),
        Color = (Tint)Rendering.Color.Lerp(a.Color, b.Color, share),
    };
}
