using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>All that can be seen on a stage, in the order of its making; whoever draws asks each whether it is running.</summary>
public sealed class DrawList
{
    private Scene? crowded; // the last one that showed too much

    public List<MeshRenderer> Meshes { get; } = [];
    public List<MeshCopies> Copies { get; } = [];
    public List<Billboard> Billboards { get; } = [];
    public List<Daylight> Daylights { get; } = [];

    /// <summary>The first running one; null: the scene leaves the light to the day.</summary>
    public Daylight? Daylight
    {
        get
        {
            foreach (var daylight in Daylights)
                if (daylight.IsRunning) return daylight;
            return null;
        }
    }

    public Light Light => Daylight?.Light ?? Light.Day;

    /// <summary>Collects the trails, lines and particles that a camera sees; of too many, the nearest.</summary>
    public void Fill(QuadList quads, Camera camera)
    {
        quads.Clear();
        var eye = Eye.Of(camera);
        foreach (var billboard in Billboards)
            if (billboard.IsRunning && Layers.Has(camera.LayerMask, billboard.GameObject.Layer)) billboard.Fill(quads, eye);

        if (!quads.KeepNearest(eye.Position) || crowded == camera.Stage.Scenes.Active) return;
        crowded = camera.Stage.Scenes.Active;
        camera.Log.Warning(
            $"'{crowded.Name}' shows more than {QuadList.Most} particles and pieces of trails: the far ones are left out.");
    }
}
