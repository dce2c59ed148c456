namespace Fletchwise.Engine.Rendering;

/// <summary>All that can be seen on a stage, in the order of its making; whoever draws asks each whether it is running.</summary>
public sealed class DrawList
{
    public List<MeshRenderer> Meshes { get; } = [];
    public List<MeshCopies> Copies { get; } = [];
    public List<Billboard> Billboards { get; } = [];
    public List<Daylight> Daylights { get; } = [];

    /// <summary>The light of the first running <see cref="Daylight"/>; a plain day where there is none.</summary>
    public Light Light
    {
        get
        {
            foreach (var daylight in Daylights)
                if (daylight.IsRunning) return daylight.Light;
            return Light.Day;
        }
    }
}
