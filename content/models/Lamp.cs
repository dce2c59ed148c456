/*
 * Builds a glowing ball of 7 cm radius round the origin, with few corners because it is so small.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A small bulb that glows.</summary>
public static class Lamp
{
    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Glow = 0.55f };
        mesh.Ball(default, new(0.07f), "#FFE2A0", 6, 10);
        return mesh;
    }
}
