using Fletchwise.App.Settings;
using Fletchwise.Device.Models;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The bows.</summary>
[Template("Prefabs/Views/Home/SagittoView")]
public sealed class SagittoView : ModelView<SagittoView>
{
    private static readonly AimDeviceType[]
        byMotion = [AimDeviceType.TAVRO, AimDeviceType.TAVRO2, AimDeviceType.MELQORA],
        byCamera = [AimDeviceType.TAVROPRO, AimDeviceType.MELQORAPRO];

    protected override Element Build()
        => PageOf("controller_bows", needsProof: false,
            CommonConfig.StandaloneModeOrPlatformB ? byCamera : [.. byMotion, .. byCamera]);
}
