using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Virtual;

/// <summary>A radio without hardware: in its reach are the given controllers, and its clock is theirs.</summary>
public sealed class VirtualBluetooth(params IReadOnlyList<VirtualController> controllers) : IBleAdapter
{
    // After a night in which the machine slept, nobody wants to hear a hundred frames for each of its seconds.
    private const double LongestSeconds = 5;

    private readonly Queue<VirtualLink> waiting = new(); // links that scan or connect

    public bool Enabled { get; set; } = true;

    /// <summary>For those who want to see a host keep its pace.</summary>
    public bool NeedsPauses { get; set; }

    public IReadOnlyList<VirtualController> Controllers => controllers;

    internal bool HasInReach
    {
        get
        {
            for (var i = 0; i < controllers.Count; i++)
                if (IsInReach(controllers[i])) return true;
            return false;
        }
    }

    public IBleLink NewLink() => new VirtualLink(this);

    public void Advance(double seconds)
    {
        // Only what waits here now: a listener that scans again must not keep the frame from ending.
        for (var left = waiting.Count; left > 0; left--) waiting.Dequeue().Answer(seconds);
        // By index: this runs in every frame, and must leave nothing behind.
        for (var i = 0; i < controllers.Count; i++)
        {
            if (!Enabled || controllers[i].IsPulled) controllers[i].LoseLink();
            controllers[i].Advance(Math.Min(seconds, LongestSeconds));
        }
    }

    internal void Await(VirtualLink link)
    {
        // One that asks again waits no faster.
        if (!waiting.Contains(link)) waiting.Enqueue(link);
    }

    internal IReadOnlyList<BleDevice> InReach() =>
        [.. controllers.Where(IsInReach).Select(controller => new BleDevice(controller.Name, controller.Address))];

    internal VirtualController? Find(BleDevice device) => controllers.FirstOrDefault(controller => IsInReach(controller)
        && controller.Name == device.Name && (device.Address == "" || device.Address == controller.Address));

    private bool IsInReach(VirtualController controller) => Enabled && controller.IsAdvertising;
}
