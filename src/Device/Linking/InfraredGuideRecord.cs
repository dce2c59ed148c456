using ArclumeSDK.Protocol;
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Device.Linking;

/// <summary>Whether a player has seen the infrared guide of a model.</summary>
public static class InfraredGuideRecord
{
    /// <summary>Whoever has found the display is led once: 1 asks for it, 2 says that it was done.</summary>
    public const int Asked = 1, Answered = 2;

    public static string AskedKey => OwnValues.KeyOf("entry-guider-infrared-");

    public static string GetInfraredGuiderKey(BluetoothDeviceType model)
        => OwnValues.KeyOf("hideInfraredGuider-", $"-{model}");

    public static void ClearAllInfraredGuider(Store store)
    {
        foreach (var model in Enum.GetValues<BluetoothDeviceType>()) store.Delete(GetInfraredGuiderKey(model));
    }
}
