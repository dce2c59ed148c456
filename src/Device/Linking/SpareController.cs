using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Linking;

/// <summary>
/// What the mouse plays as long as the player's own controller is not linked. It has a radio to itself, and is nobody's: it comes
/// calibrated, and its address is kept nowhere.
/// </summary>
public sealed class SpareController(VirtualController controller) : Component
{
    public AimDeviceType Type => DeviceNames.TypeOf(controller.Name);

    public bool IsLinked => Link.Status == BluetoothStatusEnum.ConnectSuccess;

    /// <summary>As it came: whatever was measured since is forgotten.</summary>
    public void Calibrate()
    {
        if (IsLinked) AimHandler.ins?.ResumeCalibrateRecord(controller.CalibrationRecord);
    }

    private LinkKeeper Link => field ??= GameObject.Add(new LinkKeeper
    {
        OwnRadio = GameObject.Add(new Radio(new VirtualBluetooth(controller))),
        Choose = static found => found.FirstOrDefault(),
        Heard = static frame => AimHandler.ins?.OnDataReceived(frame),
    });

    protected override void OnCreated()
        => Link.AddressTold += mac => AimHandler.ins?.Records.ResumeCalibrateRecord(mac, controller.CalibrationRecord);

    /// <summary>Plays, or makes room for the player's own.</summary>
    protected override void OnFrame()
    {
        var isPlaying = WhoAims.Now.Hand == Hand.Mouse;
        if (Link.Status == (isPlaying ? BluetoothStatusEnum.Connect : BluetoothStatusEnum.ConnectSuccess)) Link.Toggle();
    }
}
