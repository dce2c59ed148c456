using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Bow or gun: the whole app goes by it, also after the next start.</summary>
public sealed class HomeView_TopBarView : Section
{
    private const int _valueDefault = (int)DeviceMode.Archery;

    private readonly Tabs tabs;

    public HomeView_TopBarView() => tabs = new Tabs
    {
        Entries = [new("home_archery") { Icon = Icons.Bow }, new("home_gun") { Icon = Icons.Pistol }],
        Clicked = onChangeType,
    };

    public event Action<DeviceMode>? onChangeTypeEvent;

    /// <summary>Where the player has to go with what he holds; null: he can play here</summary>
    internal Selectable? TabOfController => WhoAims.Now.Hint switch
    {
        AimHint.ChooseArchery => tabs.PlaceOf(0).GameObject.Get<Selectable>(),
        AimHint.ChooseShooting => tabs.PlaceOf(1).GameObject.Get<Selectable>(),
        _ => null,
    };

    private TopBarButtonInfo[] topBarButtonInfos
        => field ??= [new("Archery", DeviceMode.Archery, tabs.PlaceOf(0)), new("Gun", DeviceMode.Gun, tabs.PlaceOf(1))];

    public void onChangeType(int index)
    {
        if (index < 0 || index >= topBarButtonInfos.Length) return;
        tabs.SetWithoutNotify(index);
        SetDeviceModeValue(index);
        GlobalData.MyDeviceMode = (DeviceMode)index;
        Log.Info("Set GlobalData.MyDeviceMode :" + GlobalData.MyDeviceMode);
        onChangeTypeEvent?.Invoke(GlobalData.MyDeviceMode);
        HomeView.ins?.UpdateParent();
    }

    public int GetDeviceModeValue()
    {
        var kept = Stage.Store.Whole(GlobalData.DeviceModeKey, _valueDefault);
        // Files get damaged, and another version may know more of them.
        return Enum.IsDefined((DeviceMode)kept) ? kept : _valueDefault;
    }

    /// <summary>For the next start; nobody is told.</summary>
    public void SetDeviceModeValue(int value)
    {
        Stage.Store.Set(GlobalData.DeviceModeKey, value);
        Stage.Store.Save();
    }

    public TopBarButtonInfo GetCurrentTopBarButtonInfo() => topBarButtonInfos[(int)GlobalData.MyDeviceMode];

    protected override Element Build() => tabs;

    protected override void OnStarted()
    {
        GlobalData.MyDeviceMode = (DeviceMode)GetDeviceModeValue();
        Log.Info(" GlobalData.MyDeviceMode :" + GlobalData.MyDeviceMode);
        onChangeTypeEvent?.Invoke(GlobalData.MyDeviceMode);
        tabs.SetWithoutNotify((int)GlobalData.MyDeviceMode);
        if (BluetoothAim.ins is { } link) link.MainDeviceChanged += FollowController;
    }

    protected override void OnDestroyed()
    {
        if (BluetoothAim.ins is { } link) link.MainDeviceChanged -= FollowController;
    }

    private void FollowController(bool isGun)
    {
        // Else the cards stay where the player has turned them meanwhile.
        if (isGun != GlobalData.IsGun) onChangeType(isGun ? 1 : 0);
    }
}
