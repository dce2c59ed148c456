using System.Numerics;
using System.Runtime.InteropServices;

namespace Fletchwise.Engine.Rendering;

/// <summary>One of many copies of a mesh: upright, turned about the vertical, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Instance(Vector3 position, float scale = 1, float yawRadians = 0, float shade = 1, float windPhase = 0)
{
    public const int SizeInBytes = 32;

    private readonly Vector4 positionAndScale = new(position, scale);
    private readonly Vector4 look = new(MathF.Cos(yawRadians), MathF.Sin(yawRadians), shade, windPhase);

    public Vector3 Position => positionAndScale.AsVector3();
    public float Scale => positionAndScale.W;
}
