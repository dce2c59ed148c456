namespace Fletchwise.Engine.Rendering;

/// <summary>All that can be seen on a stage, in the order of its making; whoever draws asks each whether it is running.</summary>
public sealed class DrawList
{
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
}
