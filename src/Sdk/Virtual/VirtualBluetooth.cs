using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Virtual;

/// <summary>A radio without hardware: in its reach are the given controllers, and its clock is theirs.</summary>
public sealed class VirtualBluetooth(params IReadOnlyList<VirtualController> controllers) : IBleAdapter
{
    private readonly List<VirtualLink> links = [];

    public bool Enabled { get; set; } = true;
    public IReadOnlyList<VirtualController> Controllers => controllers;

    public IBleLink NewLink()
    {
        var link = new VirtualLink(this);
        links.Add(link);
        return link;
    }

    public void Advance(double seconds)
    {
        // By index: a listener may ask for another link.
        for (var i = 0; i < links.Count; i++) links[i].RaiseDueEvents();
        foreach (var controller in controllers) controller.Advance(seconds);
    }

    internal IReadOnlyList<BleDevice> InReach() =>
        [.. controllers.Where(IsInReach).Select(controller => new BleDevice(controller.Name, controller.Address))];

    internal VirtualController? Find(BleDevice device) => controllers.FirstOrDefault(controller =>
        IsInReach(controller) && controller.Name == device.Name && (device.Address == "" || device.Address == controller.Address));

    private bool IsInReach(VirtualController controller) => Enabled && controller.IsAdvertising;
}
