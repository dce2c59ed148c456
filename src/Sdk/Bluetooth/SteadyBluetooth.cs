using Fletchwise.Engine.Logging;

namespace ArclumeSDK.Bluetooth;

/// <summary>
/// Stands before a radio and keeps its faults from the host: whatever it throws, and whatever it never answers, is a lost link.
/// </summary>
public sealed class SteadyBluetooth(IBleAdapter radio, Log log) : IBleAdapter
{
    private readonly List<SteadyLink> links = []; // those that are in use

    public bool Enabled
    {
        get
        {
            try { return radio.Enabled; }
            catch (Exception exception)
            {
                log.Error("The radio doesn't tell whether it is on", exception);
                return false;
            }
        }
    }

    public bool IsMissing => radio.IsMissing;

    public bool NeedsPauses => radio.NeedsPauses;

    public IBleLink NewLink() => new SteadyLink(radio.NewLink, links, log);

    public void Advance(double seconds)
    {
        try { radio.Advance(seconds); }
        catch (Exception exception)
        {
            // It may go on like this in every frame: that is worth a line only while somebody relies on it.
            if (links.Count > 0) log.Error("The radio failed", exception);
            foreach (var link in links) link.Break();
        }

        // A listener may give its link up, or begin another one.
        for (var i = links.Count - 1; i >= 0; i--)
            if (i < links.Count)
                links[i].Advance(seconds);
    }
}
