/*
 * Lays out a family's models as a row of cards and takes the player from a chosen card to the
 * connect page. A derived view hands its models and needsProof to PageOf; each card carries both
 * on to Choose, which stores them in the device objects before it opens the next page.
 */
using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>Which of a family's models is to be connected.</summary>
public abstract class ModelView<T> : ViewBase where T : ModelView<T>
{
    private const float HeightUnits = 380, WideUnits = 340, NarrowUnits = 212;

    /// <summary>
    /// T is the derived view itself, so this destroys the page that is open.
    /// </summary>
    public void OnClick_Back() => ViewMgr.Instance.DestroyView<T>();

    protected Page PageOf(string key, bool needsProof, ControllerModel[] models) => new()
    {
        Key = key, Back = OnClick_Back,
        Content = new Column
        {
            Align = Alignment.MiddleCenter,
            Children =
            [
                new Row
                {
                    // Up to three cards are 340 wide, more are 212: four take 4 * 212 + 3 * 20 =
                    // 908, where wide ones would take 1420.
                    Spacing = 20, Height = HeightUnits, Stretches = true,
                    Children = [.. models.Select(model => Card(model, models.Length > 3 ? NarrowUnits : WideUnits, needsProof))],
                },
            ],
        },
    };

    private static CardButton Card(ControllerModel model, float width, bool needsProof) => new()
    {
        Name = model.Name, Width = width, Padding = new Edges(14, 24, 14, 14), Spacing = 14,
        Clicked = () => Choose(model.Type, needsProof),
        Children =
        [
            new Showcase { Path = model.Picture, Share = 1 },
            new Strong { Text = model.Name, Align = Alignment.MiddleCenter },
        ],
    };

    private static void Choose(AimDeviceType model, bool needsProof)
    {
        AimHandler.ins?.Devices.SetTempAimDeviceType(model);
        // Written for either value, so a choice that needs no proof also clears what an earlier
        // one has set.
        if (BluetoothAim.ins is { } link) link.NeedDecryption = needsProof;
        Doors.ShowPath(ViewManager2.Path_ConnectGuidanceView);
    }
}
