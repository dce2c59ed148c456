using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Dialogs;

namespace Fletchwise.Menus.Home;

/// <summary>Says once why the app wants to use Bluetooth and the location, before it does so.</summary>
public static class LocationNotice
{
    private const string StoreKey = "Location-Prominent";
    private const string Product = "Fletchwise";

    private static readonly Slot<Place> Here = new(() => new Place());

    /// <summary>null: this machine can't tell where it is, and there is nothing to explain</summary>
    public static ILocationService? Service { get => Here.Value.Service; set => Here.Value.Service = value; }

    /// <returns>false: it was confirmed before, or is not needed</returns>
    public static bool Show(Action? onAgree)
    {
        var stage = Stage.Current;
        if (CommonConfig.StandaloneMode || Service is null || stage.Scenes.Active.Name == "HeartRateBand") return false;
        if (stage.Store.Whole(StoreKey) != 0) return false;

        var notice = ModalConfirmView.Show();
        notice.textKey = "Model_Location-Prominent";
        notice.textFormatArgs = [Product];
        notice.onConfirmTextKey = "common_next";
        notice.onConfirm = () =>
        {
            stage.Store.Set(StoreKey, 1);
            onAgree.Tell();
        };
        return true;
    }

    private sealed class Place { public ILocationService? Service; }
}
