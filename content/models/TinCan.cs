using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A tin can with a painted band, standing at the origin, 0.30 m high.</summary>
public static class TinCan
{
    private static readonly Tint tin = "#E4E8EC";

    public static MeshBuilder Build(Tint band)
    {
        var path = new Vector3[9];
        for (var i = 0; i < path.Length; i++) path[i] = new(0, 0.30f * i / 8, 0);
        var mesh = new MeshBuilder { Gloss = 0.7f };
        mesh.Tube(path, t => new(t is 0 or 1 ? 0.088f : 0.095f), 16, (t, _) => t is > 0.2f and < 0.8f ? band : tin,
            Vector3.UnitX);
        return mesh;
    }
}
