using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>Pictures for people who look at how the display and the lights are found. Nobody else pays for them.</summary>
public sealed partial class ScreenLocate
{
    public const int SpotPicture = 6, BrightPicture = 7;

    private const int Slots = 8;

    // The larger light and its halo, then the smaller one's.
    private static readonly Tint[] SpotColors = [new(255, 235, 4), new(0, 255, 0)], HaloColors = [new(255, 255, 255), new(0, 0, 255)];

    /// <summary>0 to 5 are the search's, 6 shows the lights, 7 the room; null: there is none yet</summary>
    public Texture?[] OutputTextures { get; } = new Texture?[Slots];

    /// <summary>Somebody looks at them.</summary>
    public bool DebugOnVekDemo { get; set; }

    public static void DebugTexture(int index, Texture? texture) => Main?.OutputTextures[index] = texture;

    private void DrawDebug(CameraPicture picture)
    {
        if (!DebugOnVekDemo) return;
        DebugTexture(BrightPicture, picture.vekAutoLightSimple());
        DebugPixelSpotArea(picture);
    }

    /// <summary>Which pixels belong to the two largest lights.</summary>
    private void DebugPixelSpotArea(CameraPicture picture)
    {
        var areas = infraredLocate.FindSpotAreas(picture).ToArray();
        if (areas.Length == 0) return;
        Array.Sort(areas, static (one, other) => other.Radius.CompareTo(one.Radius));
        var texture = new Texture(picture.Width, picture.Height);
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
        DebugTexture(SpotPicture, texture);
    }
}
