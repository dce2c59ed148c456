using System.Numerics;
using System.Runtime.InteropServices;

namespace Fletchwise.Engine.Rendering;

/// <summary>One of many copies of a mesh: upright, turned about the vertical, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly struct Instance
{
    public const int SizeInBytes = 32;

    private readonly Vector4 positionAndScale;
    private readonly Vector4 look;

    public Instance(Vector3 position, float scale = 1, float yawRadians = 0, float shade = 1, float windPhase = 0)
        : this(new Vector4(position, scale), new Vector4(MathF.Cos(yawRadians), MathF.Sin(yawRadians), shade, windPhase)) { }

    private Instance(Vector4 positionAndScale, Vector4 look) => (this.positionAndScale, this.look) = (positionAndScale, look);

    public Vector3 Position => positionAndScale.AsVector3();
    public float Scale => positionAndScale.W;

    /// <summary>The same elsewhere.</summary>
    public Instance Shifted(Vector3 way) => new(positionAndScale + new Vector4(way, 0), look);
}
