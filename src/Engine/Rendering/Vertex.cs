using System.Numerics;
using System.Runtime.InteropServices;

namespace Fletchwise.Engine.Rendering;

/// <summary>The one vertex format of the 3D world, laid out as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public const int SizeInBytes = 40;

    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>Colour of the surface; alpha is how open it lies to the sky (255 = fully).</summary>
    public Tint Color;

    /// <summary>R sways in the wind, G is gloss, B glows, A lets light through.</summary>
    public Tint Surface;

    /// <summary>Place in the texture; where only grain lies on the surface, in metres.</summary>
    public Vector2 Uv;
}
