using ArclumeSDK.Protocol;
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Device.Linking;

/// <summary>Whether a player has seen the infrared guide of a model.</summary>
public static class InfraredGuideRecord
{
    public static string GetInfraredGuiderKey(BluetoothDeviceType model)
        => $"hideInfraredGuider-{LoginMgr.myUserInfo.id}-{model}";

    public static void ClearAllInfraredGuider(Store store)
    {
        foreach (var model in Enum.GetValues<BluetoothDeviceType>()) store.Delete(GetInfraredGuiderKey(model));
    }
}
