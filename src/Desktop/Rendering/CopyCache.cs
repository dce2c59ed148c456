using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Copies of meshes on the graphics card. Each picture draws only those that its camera sees.</summary>
internal sealed class CopyCache(GpuMeshes meshes)
{
    private readonly Dictionary<MeshCopies, GpuCopies> entries = [];
    private Instance[] visible = new Instance[1024];

    public void Draw(MeshCopies renderer, in Frustum frustum)
    {
        if (renderer.Mesh is not { } mesh || renderer.Places.IsEmpty) return;
        // Asked for each time, so that it counts as used.
        var model = meshes.Find(mesh);
        if (!entries.TryGetValue(renderer, out var entry) || entry.Room < renderer.Places.Length)
        {
            entry?.Unload();
            entries[renderer] = entry = model.WithPlaces(renderer.Places.Length);
        }
        entry.SetPlaces(Visible(renderer.Places.AsSpan(), mesh.Bounds, frustum));
        entry.Draw();
    }

    /// <summary>Lets go of what left the stage.</summary>
    public void EndFrame()
    {
        foreach (var (renderer, entry) in entries)
        {
            if (!renderer.IsDestroyed) continue;
            entry.Unload();
            entries.Remove(renderer);
        }
    }

    private ReadOnlySpan<Instance> Visible(ReadOnlySpan<Instance> places, Bounds bounds, in Frustum frustum)
    {
        if (visible.Length < places.Length) visible = new Instance[places.Length];
        // Copies turn about the vertical, so the middle of their mesh may be anywhere around their foot.
        var radius = bounds.Radius + new Vector2(bounds.Centre.X, bounds.Centre.Z).Length();
        var count = 0;
        foreach (ref readonly var place in places)
            if (frustum.Sees(place.Position + new Vector3(0, bounds.Centre.Y * place.Scale, 0), radius * place.Scale))
                visible[count++] = place;
        return visible.AsSpan(0, count);
    }
}
