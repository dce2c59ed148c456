/*
 * Offers the gun models with needsProof set, so choosing one turns on NeedDecryption before the
 * connect page opens.
 */
using Fletchwise.Device.Models;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The guns.</summary>
[Template("Prefabs/Views/Home/TirevoView")]
public sealed class TirevoView : ModelView<TirevoView>
{
    protected override Element Build()
        => PageOf("controller_guns", needsProof: true, [.. ControllerModel.All.Where(static model => model.IsGun)]);
}
