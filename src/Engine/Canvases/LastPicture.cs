using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>What was shown last: as long as the canvases would show the very same again, nobody needs to draw.</summary>
public sealed class LastPicture(Stage stage)
{
    private readonly List<(object Thing, int Version)> parts = [];
    private int seen;
    private bool isSame;

    /// <summary>Compares the canvases as they were painted last with those of the call before.</summary>
    public bool IsStillRight()
    {
        // The world beyond a camera never stands still: wind, clouds, people.
        if (stage.Cameras.Exists(static camera => camera.IsDrawn))
        {
            parts.Clear();
            return false;
        }

        (seen, isSame) = (0, true);
        See(stage.Screen, stage.Screen.Width << 16 | stage.Screen.Height);
        for (var i = 0; i < stage.Canvases.Shown.Count; i++) See(stage.Canvases.Shown[i].Picture);
        if (seen == parts.Count) return isSame;
        parts.RemoveRange(seen, parts.Count - seen);
        return false;
    }

    private void See(CanvasPicture picture)
    {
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
