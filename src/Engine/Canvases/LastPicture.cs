using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>What was shown last: where the canvases would show the very same again, nobody needs to draw.</summary>
public sealed class LastPicture(Stage stage)
{
    private readonly List<(object Thing, int Version)> parts = [];
    private int seen;
    private bool isSame;
    private Bounds change;

    /// <summary>Compares the canvases as they were painted last with those of the call before.</summary>
    /// <returns>where the screen looks different now, in pixels; empty: nowhere</returns>
    public Bounds FindChange()
    {
        var screen = new Bounds(Vector3.Zero, new Vector3(stage.Screen.Width, stage.Screen.Height, 0));
        // The world beyond a camera never stands still: wind, clouds, people.
        if (stage.Cameras.Exists(static camera => camera.IsDrawn))
        {
            parts.Clear();
            return screen;
        }

        (seen, isSame, change) = (0, true, Bounds.Empty);
        See(stage.Screen, stage.Screen.Width << 16 | stage.Screen.Height);
        for (var i = 0; i < stage.Canvases.Shown.Count; i++) See(stage.Canvases.Shown[i].Picture);
        if (seen == parts.Count) return isSame ? change : screen;
        parts.RemoveRange(seen, parts.Count - seen);
        return screen;
    }

    private void See(CanvasPicture picture)
    {
        if (seen < parts.Count && parts[seen] == (picture, picture.Version - 1))
        {
            change = change.With(picture.Change);
            parts[seen] = (picture, picture.Version);
        }

        See(picture, picture.Version);
        for (var i = 0; i < picture.Batches.Count; i++)
        {
            var (texture, material) = (picture.Batches[i].Texture, picture.Batches[i].Material);
            if (texture is not null) See(texture, texture.Version);
            if (material is null) continue;
            See(material, material.Version);
            foreach (var other in material.Textures)
                if (other is not null) See(other, other.Version);
        }
    }

    private void See(object thing, int version)
    {
        if (seen == parts.Count) parts.Add(default);
        isSame &= parts[seen] == (thing, version);
        parts[seen++] = (thing, version);
    }
}
