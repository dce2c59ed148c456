using Fletchwise.Engine.Rendering;
using Mesh = Fletchwise.Engine.Rendering.Mesh;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The engine's meshes on the graphics card.</summary>
internal sealed class GpuMeshes
{
    private readonly Dictionary<Mesh, GpuMesh> entries = [];
    private long frame;

    public GpuMesh Find(Mesh mesh)
    {
        if (!entries.TryGetValue(mesh, out var entry)) entries.Add(mesh, entry = new GpuMesh(mesh));
        entry.Update(mesh);
        entry.LastUse = frame;
        return entry;
    }

    /// <summary>Lets go of what has not been seen for a while; sooner of what is taken over anew in each frame anyway.</summary>
    public void EndFrame()
    {
        const int patience = 1800, patienceWithMoving = 120;
        if (++frame % patienceWithMoving != 0) return;
        foreach (var (mesh, entry) in entries)
        {
            if (frame - entry.LastUse < (mesh.Version > 0 ? patienceWithMoving : patience)) continue;
            entry.Unload();
            entries.Remove(mesh);
        }
    }
}
