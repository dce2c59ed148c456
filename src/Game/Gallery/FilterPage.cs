/*
 * Shows one rabbit through four cameras that share the screen, three with a filter and one
 * without. Build takes the usual floor page, replaces its single camera and adds a Mirror, which
 * draws a fifth view into a texture and shows it on a canvas.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>One scene through four cameras side by side: blurred, frozen, as it is, and without its colours.</summary>
internal static class FilterPage
{
    public static GameObject Build()
    {
        var page = Floor.Build(new(0, 0.9f, -3.2f), 6, 40,
            new GameObject("Rabbit")
            {
                Turned = new(0, 150, 0),
                Scaled = new(Rabbit.PlayScale),
                With = [Animals.Rabbit(), new AnimalShow(Rabbit.Idle)],
            });
        // The page's own camera covers the whole screen. It is found by name, so it must go before
        // the loop adds others called Camera.
        page.NeedChild("Camera").Destroy();
        // The place in the array is the place on the screen, from left to right; null leaves that
        // camera as it is.
        CameraFilter?[] filters =
        [
            new Blur { Iterations = 3 }, new Frost { Amount = 0.3f }, null,
            new ScreenEffect { Saturation = 0.1f, Contrast = 1.3f },
        ];
        for (var i = 0; i < filters.Length; i++)
        {
            // Views begin 0.25 apart but are 0.248 wide, which leaves a thin gap between them.
            var camera = new GameObject("Camera")
            {
                At = new(0, 0.9f, -3.2f),
                Turned = new(6, 0, 0),
                With = [new Camera { FieldOfViewDegrees = 40, Viewport = new(i * 0.25f, 0, 0.248f, 1), Depth = i }],
            };
            if (filters[i] is { } filter) camera.Add(filter);
            camera.Transform.SetParent(page.Transform);
        }
        page.Add(new Mirror());
        return page;
    }

    /// <summary>Shows what one more camera sees from behind, in a corner.</summary>
    private sealed class Mirror : Component
    {
        protected override void OnCreated()
        {
            // The texture links the two halves: the eye draws into it and the picture shows it.
            // Both measure 240 by 160, so the view is not stretched.
            var texture = new CameraTexture(240, 160);
            var eye = new Camera { Target = texture };
            var camera = new GameObject("Mirror") { At = new(0, 0.9f, 3.2f), Turned = new(6, 180, 0), With = [eye] };
            camera.Transform.SetParent(Transform);
            var picture = new GameObject("Picture", RectTransform.Standing(Alignment.LowerRight, 240, 160, -16, 16))
            {
                With = [new RawImage { Texture = texture }],
            };
            var canvas = new GameObject("Canvas", new RectTransform()) { With = [new Canvas()], Children = [picture] };
            canvas.Transform.SetParent(Transform);
        }
    }
}
