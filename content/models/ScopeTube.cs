using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The dark tube of a telescope around what is seen through it, looked into along +z. Its inner radius is 1.</summary>
public static class ScopeTube
{
    private const int Around = 72;
    private const float Outer = 3;

    private static readonly Tint tube = "#07090A", rim = "#4A5A5C";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        mesh.Ring(default, -Vector3.UnitZ, Vector3.UnitX, 1, Outer, Around, tube);
        mesh.Ring(new(0, 0, -0.001f), -Vector3.UnitZ, Vector3.UnitX, 1, 1.012f, Around, rim);
        return mesh;
    }
}
