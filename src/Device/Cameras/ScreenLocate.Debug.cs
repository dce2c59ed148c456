using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Screens;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>Pictures for people who look at how the display and the lights are found. Nobody else pays for them.</summary>
public sealed partial class ScreenLocate
{
    private const int SpotPicture = 6, BrightPicture = 7, Slots = 8;

    private static readonly SearchPicture[] searchPictures =
    [
        SearchPicture.Camera, SearchPicture.AllLines, SearchPicture.Difference, SearchPicture.Result, SearchPicture.Overlay,
        SearchPicture.Choosable,
    ];

    // The larger light and its halo, then the smaller one's.
    private static readonly Tint[] SpotColors = [new(255, 235, 4), new(0, 255, 0)],
        HaloColors = [new(255, 255, 255), new(0, 0, 255)];

    private readonly Texture?[] outputTextures = new Texture?[Slots];
    private readonly int[] drawnNumbers = new int[Slots]; // of the camera's pictures
    private ScreenFinder? drawnSearch;

    /// <param name="index">0 to 5 are the last search's, 6 shows the lights, 7 the room</param>
    /// <returns>null: there is none yet</returns>
    public Texture? OutputTexture(int index)
    {
        if (drawnSearch != ScreenIdentification.LastSearch)
        {
            drawnSearch = ScreenIdentification.LastSearch;
            outputTextures.AsSpan(0, searchPictures.Length).Clear();
        }

        if (index < searchPictures.Length) outputTextures[index] ??= drawnSearch?.Draw(searchPictures[index]);
        else if (mUVCCameraInfo is { previewTexture: { } picture, PictureNumber: var number } && number != drawnNumbers[index])
        {
            drawnNumbers[index] = number;
            if (index == BrightPicture) outputTextures[index] = picture.vekAutoLightSimple(outputTextures[index]);
            else DebugPixelSpotArea(picture);
        }

        return outputTextures[index];
    }

    /// <summary>On the display, which is black: where each light points, without anybody's offset.</summary>
    private void MarkLights()
    {
        var spots = SeenSpots;
        for (var i = 0; i < spots.Length; i++) Flash.Mark(i, spots[i].ScreenUV);
    }

    /// <summary>Which pixels belong to the two largest lights.</summary>
    private void DebugPixelSpotArea(CameraPicture picture)
    {
        var areas = infraredLocate.FindSpotAreas(picture).ToArray();
        if (areas.Length == 0) return;
        Array.Sort(areas, static (one, other) => other.Radius.CompareTo(one.Radius));
        ref var texture = ref outputTextures[SpotPicture];
        if (texture is null || (texture.Width, texture.Height) != (picture.Width, picture.Height))
            texture = new Texture(picture.Width, picture.Height);
        texture.Pixels.Fill(new Tint(0, 0, 0));
        for (var i = Math.Min(areas.Length, SpotColors.Length) - 1; i >= 0; i--)
        {
            var reach = 2 * areas[i].Radius + 2; // a radius is a mean
            for (var y = 0; y < picture.Height; y++)
                for (var x = 0; x < picture.Width; x++)
                    if (infraredLocate.KindOf(picture.Row(y)[x]) is var kind and not PixelKind.Dark
                        && Vector2.Distance(Map.TransformToScreen(new Vector2(x, y)), areas[i].Centroid) <= reach)
                        texture.Pixels[y * picture.Width + x] = (kind == PixelKind.Spot ? SpotColors : HaloColors)[i];
        }

        texture.Changed();
    }
}
