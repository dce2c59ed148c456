/*
 * Sets up the archery range as seen by an archer with a drawn bow. Build makes the scenery, a
 * stand for each entry of `targets`, the camera with the bow as its child, and an arrow whose
 * ArrowShow is given two points.
 */
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The archery range with a target at every distance and an arrow on its way.</summary>
internal static class RangeShow
{
    private static readonly (float Meters, float X)[] targets = [(10, -3.1f), (18, 0.25f), (30, 6.2f), (50, -3.4f), (70, 4.6f)];

    public static void Build()
    {
        RangePlace.Scenery.Build("Range");
        var wood = Surfaces.Solid(2, 0.08f);
        // The distance is used as z, and a stand is turned by 1.2 degrees for each meter off the
        // middle: the one at 30, with x 6.2, by 7.44.
        foreach (var (meters, x) in targets)
            _ = new GameObject($"Target {meters}")
            {
                At = new(x, 0, meters),
                Turned = new(0, x * 1.2f, 0),
                With = [new MeshRenderer(TargetStand.Build(meters).ToMesh(), wood) { IsStill = true }],
            };
        var bow = HeldBow.Build();
        bow.Need<HeldBow>().Draw = 0.92f;
        _ = new GameObject("Camera")
        {
            Tag = Camera.MainTag,
            At = new(0, 1.62f, -1.2f),
            With = [new Camera { FieldOfViewDegrees = 46 }, Soundscapes.Meadow()],
            Children = [bow],
        };
        // The second point lies at z 18, just 0.1 beside the middle of the target there; move both
        // together.
        _ = new GameObject("Arrow")
        {
            With = [new MeshRenderer(ArrowModel.Build(2.2f).ToMesh(), Surfaces.Solid()), new Trail(),
                new ArrowShow(new(-0.02f, 1.44f, 0.4f), new(0.35f, 1.33f, 18))],
        };
    }
}
