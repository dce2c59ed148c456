/*
 * Builds the fair's scenery with a glint at each lamp, thirteen balloons that rise without end,
 * and a camera that carries a drawn bow. Build places the objects once; from then on BalloonShow
 * moves its balloon from the game clock alone.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The fairground at dusk, with balloons that rise before the stall.</summary>
internal static class FairShow
{
    private static readonly Color[] colors = ["#FF4B4B", "#FFC93C", "#38B6FF", "#5BD06B", "#FF7AC6", "#FF8A2B"];

    public static void Build()
    {
        FairPlace.Scenery.Build("Fair");
        foreach (var lamp in FairPlace.Lamps)
            _ = new GameObject("Light") { At = lamp, With = [new Glint { SizeMeters = 0.26f }] };
        var shine = Surfaces.Solid();
        // One mesh for a colour, shared by the balloons that wear it.
        var balloons = Array.ConvertAll(colors, color => Balloon.Build((Tint)color).ToMesh());
        for (var i = 0; i < 13; i++)
        {
            // The remainders scatter depth and phase without chance, so the picture is the same on
            // each run: i = 3 gives a depth of 5.6 + 1 * 0.5 = 6.1 and a phase of 0.11.
            var rise = new BalloonShow(new(-4.6f + i * 0.78f, 0.7f, 5.6f + i * 7 % 5 * 0.5f), i * 0.37f % 1);
            _ = new GameObject("Balloon")
            {
                Scaled = new(1.15f),
                With = [new MeshRenderer(balloons[i % balloons.Length], shine), rise],
            };
        }
        var bow = HeldBow.Build();
        bow.Need<HeldBow>().Draw = 0.92f;
        _ = new GameObject("Camera")
        {
            Tag = Camera.MainTag,
            At = new(0, 1.62f, -1.2f),
            Turned = new(-0.7f, 0, 0),
            With = [new Camera { FieldOfViewDegrees = 46 }],
            Children = [bow],
        };
    }

    private sealed class BalloonShow(Vector3 from, float phase) : Component
    {
        private const float RiseMeters = 3.6f, RisesPerSecond = 0.12f;

        protected override void OnFrame()
        {
            var seconds = (float)Clock.GameSeconds;
            // The remainder runs from 0 up to 1 and starts over, so a rise takes about 8.3 seconds
            // and the balloon then jumps back to the bottom. The phase keeps the balloons from
            // doing so together.
            var height = (seconds * RisesPerSecond + phase) % 1 * RiseMeters;
            Transform.Position = from + new Vector3(0.12f * MathF.Sin(seconds * 1.3f + phase * 9), height, 0);
        }
    }
}
