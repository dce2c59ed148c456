/*
 * Builds one section of a fence, whose rails run a little past Spacing so that they end inside the
 * next post when sections repeat at that distance.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>One post of a fence with the two rails to the next, 2.5 m along +z.</summary>
public static class FencePost
{
    public const float Spacing = 2.5f;

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        mesh.Rod(new(0, -0.3f, 0), new(0, 1.05f, 0), 0.065f, 0.058f, 6, Palette.DarkWood);
        mesh.Ball(new(0, 1.05f, 0), new(0.060f, 0.035f, 0.060f), Palette.Wood, 4, 6);
        // The rails lean opposite ways, 0.02 over their length, and sit 0.01 to either side of the
        // middle.
        mesh.Rod(new(0.01f, 0.86f, -0.02f), new(0.01f, 0.84f, Spacing + 0.02f), 0.042f, 0.040f, 5, Palette.Wood);
        mesh.Rod(new(-0.01f, 0.46f, -0.02f), new(-0.01f, 0.48f, Spacing + 0.02f), 0.040f, 0.042f, 5, Palette.Wood.Lit(0.93f));
        mesh.ShadeFoot(0.4f);
        return mesh;
    }
}
