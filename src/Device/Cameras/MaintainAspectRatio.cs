/*
 * Scales a RawImage's texture to fit inside its parent rectangle or to cover it, without
 * distortion: SizeIn does the arithmetic, and AdjustSize applies it whenever it is called.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>Gives the picture on its object the picture's own shape.</summary>
public sealed class MaintainAspectRatio : Component
{
    public AspectMode aspectMode { get; init; } = AspectMode.FitInParent;

    public static Vector2 SizeIn(Vector2 place, Vector2 picture, AspectMode aspectMode)
    {
        // A 320x240 picture in a 640x360 place gives shares of 2 and 1.5: fitting takes 1.5 for
        // 480x360, enveloping takes 2 for 640x480.
        var share = place / picture;
        return aspectMode switch
        {
            AspectMode.FitInParent => picture * MathF.Min(share.X, share.Y),
            AspectMode.EnvelopeParent => picture * MathF.Max(share.X, share.Y),
            _ => picture,
        };
    }

    /// <summary>For a new picture, or a new place.</summary>
    public void AdjustSize()
    {
        if (Transform is not RectTransform { Parent: RectTransform place } rect || Need<RawImage>().Texture is not { } texture)
            return;
        var size = SizeIn(place.Size, new Vector2(texture.Width, texture.Height), aspectMode);
        if (size != rect.Size) rect.Resize(size);
    }
}
