/*
 * Offers the models that are not guns, without asking for proof.
 */
using Fletchwise.App.Settings;
using Fletchwise.Device.Models;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The bows.</summary>
[Template("Prefabs/Views/Home/SagittoView")]
public sealed class SagittoView : ModelView<SagittoView>
{
    protected override Element Build() => PageOf("controller_bows", needsProof: false, [.. ControllerModel.All.Where(IsOffered)]);

    /// <summary>
    /// A bow that throws light is always offered, any other only while StandaloneModeOrPlatformB is
    /// false.
    /// </summary>
    private static bool IsOffered(ControllerModel model)
        => !model.IsGun && (model.ThrowsLight || !CommonConfig.StandaloneModeOrPlatformB);
}
