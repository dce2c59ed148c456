using ArclumeSDK.Bluetooth;
using ArclumeSDK.Linking;
using ArclumeSDK.Logging;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Windows;

/// <summary>
/// Over a library that is polled. It has one search and one queue of frames for the whole program: one helper after the other
/// looks for its controller, and each hands on what belongs to another.
/// </summary>
internal sealed class BleWinHelper(BluetoothAim_SDK owner, IBleApi library) : Component, ITransport
{
    private const string targetService = "{0000fff0-0000-1000-8000-00805f9b34fb}";
    private const string targetCharacteristicsNotify = "{0000fff1-0000-1000-8000-00805f9b34fb}";
    private const string targetCharacteristicsWrite = "{0000fff2-0000-1000-8000-00805f9b34fb}";
    private const double DiscoverySeconds = 20;

    // Instead of a description: the library has none for these, or names what they are for.
    private static readonly string[] Undescribed = ["no description available", "SPP Write Channel", "SPP Read Channel"];

    private static readonly Slot<List<BleWinHelper>> all = new(static () => []);

    private readonly Dictionary<string, string> names = []; // of each device that was heard
    private readonly HashSet<string> serviceList = [];
    private readonly HashSet<string> characteristicsList = [];
    private Routine? linking; // null: neither linked, nor on the way
    private string? selectedDeviceId; // null: not found yet
    private bool isSearching; // the library's search is ours
    private bool isSubscribing;
    private bool isSubscribed;
    private string lastError = "";

    float ITransport.LeadSeconds => 0.3f;

    public static BleWinHelper RegisterTo(BluetoothAim_SDK owner, IBleApi library)
    {
        var place = new GameObject("BleWinHelper");
        place.Transform.SetParent(owner.Transform, keepWorldPose: false);
        return place.Add(new BleWinHelper(owner, library));
    }

    public void Connect()
    {
        owner.SetStatus(BluetoothStatusEnum.Connecting);
        linking = Start(LinkUp());
    }

    public bool Disconnect()
    {
        if (isSubscribing)
        {
            Say("Disconnect Invalid, because is subscribing.");
            return false;
        }

        LetGo();
        return true;
    }

    public bool Write(ReadOnlySpan<byte> data)
        => isSubscribed && selectedDeviceId is { } device
           && library.SendData(new(data.ToArray(), device, targetService, targetCharacteristicsWrite));

    protected override void OnCreated() => all.Value.Add(this);

    protected override void OnFrame()
    {
        while (isSubscribed && library.PollData(out var data))
            for (var i = 0; i < all.Value.Count; i++) // a listener may open another door
                all.Value[i].Hear(data);

        var error = library.GetError();
        if (error == lastError) return;
        lastError = error;
        Say(error);
        if (isSubscribed && error.Contains("SendDataAsync") && selectedDeviceId is { } device && error.Contains(device)) Fail();
    }

    protected override void OnDestroyed()
    {
        LetGo();
        all.Value.Remove(this);
        if (all.Value.Count == 0) library.Quit();
    }

    private IEnumerator<Wait> LinkUp()
    {
        yield return Wait.For(static () => !all.Value.Exists(static helper => helper.isSearching));
        isSearching = true;
        library.StartDeviceScan();
        Say("Start Connect!");
        yield return Wait.For(HasLookedRound);

        isSubscribing = true;
        if (selectedDeviceId is not { } device)
        {
            Fail("选择设备 DeviceId 不存在！");
            owner.HandleConnectError(BluetoothError.ScanNotFoundTargetDevice);
            yield break;
        }

        library.ScanServices(device);
        var due = Clock.RealSeconds + DiscoverySeconds;
        yield return Wait.For(() => HasServices() || Clock.RealSeconds >= due);
        if (!serviceList.Contains(targetService))
        {
            Fail("目标设备服务 service 不存在！");
            yield break;
        }

        library.ScanCharacteristics(device, targetService);
        due = Clock.RealSeconds + DiscoverySeconds;
        yield return Wait.For(() => HasCharacteristics() || Clock.RealSeconds >= due);
        if (!characteristicsList.IsSupersetOf([targetCharacteristicsNotify, targetCharacteristicsWrite]))
        {
            Fail("目标设备特征值 Characteristics 不存在！");
            yield break;
        }

        library.SubscribeCharacteristic(device, targetService, targetCharacteristicsNotify);
        isSearching = isSubscribing = false;
        isSubscribed = true;
        Say("SubscribeCharacteristicNotify OK");
        owner.OnConnected();
    }

    private void Hear(in BLEData data)
    {
        if (isSubscribed && selectedDeviceId == data.deviceId) owner.Hear(data.buf);
    }

    private bool HasLookedRound()
    {
        while (true)
        {
            var status = library.PollDevice(out var update);
            if (status != ScanStatus.AVAILABLE) return status == ScanStatus.FINISHED;
            if (selectedDeviceId is not null || !IsWanted(update)) continue;
            selectedDeviceId = update.id;
            library.StopDeviceScan();
        }
    }

    private bool IsWanted(in DeviceUpdate update)
    {
        if (update.nameUpdated) names[update.id] = update.name;
        if (!update.isConnectable || all.Value.Exists(HasSelected(update.id))) return false;
        var address = update.id[(update.id.LastIndexOf('-') + 1)..];
        return owner.Choose([new(names.GetValueOrDefault(update.id, ""), address)]) is not null;
    }

    private static Predicate<BleWinHelper> HasSelected(string id) => helper => helper.selectedDeviceId == id;

    private bool HasServices()
    {
        while (true)
        {
            var status = library.PollService(out var uuid);
            if (status != ScanStatus.AVAILABLE) return status == ScanStatus.FINISHED;
            serviceList.Add(uuid);
        }
    }

    private bool HasCharacteristics()
    {
        while (true)
        {
            var status = library.PollCharacteristic(out var found);
            if (status != ScanStatus.AVAILABLE) return status == ScanStatus.FINISHED;
            characteristicsList.Add(Undescribed.Contains(found.userDescription) ? found.uuid : found.userDescription);
        }
    }

    private void Fail(string message)
    {
        Fail();
        owner.HandleConnectError(BluetoothError.Unknown, message);
    }

    private void Fail()
    {
        LetGo();
        owner.OnLost();
    }

    private void LetGo()
    {
        linking?.Stop();
        linking = null;
        if (isSearching && !isSubscribing) library.StopDeviceScan();
        if (selectedDeviceId is { } device) library.Disconnect(device);
        selectedDeviceId = null;
        isSearching = isSubscribing = isSubscribed = false;
        names.Clear();
        serviceList.Clear();
        characteristicsList.Clear();
    }

    private void Say(string text) => ArclumeLogger.ins.Log(this, text);
}
