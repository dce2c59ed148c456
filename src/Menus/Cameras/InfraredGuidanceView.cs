using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Cameras;

/// <summary>Where to put the camera, and what it must see. Then its picture is shown.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_InfraredView)]
public sealed class InfraredGuidanceView : ViewBase
{
    private const float PictureUnits = 340;

    private readonly TriggerPress trigger = new();
    private readonly PrimaryButton next, enter;
    private readonly Row layout1, layout2;

    public InfraredGuidanceView()
    {
        next = new PrimaryButton { Key = "common_next", Icon = Icons.Next, Clicked = OnClick_EnterLayout2 };
        enter = new PrimaryButton
        {
            Name = "Enter", Key = "common_next", Icon = Icons.Next, Clicked = OnClick_EnterScreenPositioningView,
        };
        (layout1, layout2) = (
            Layout("art/step-camera-place", "find-screen_place", "find-screen_cut-off", next),
            Layout("art/step-camera-sees", "find-screen_dark", "find-screen_flash", enter));
        layout2.IsVisible = false;
    }

    public void OnClick_EnterLayout2() => (layout1.IsVisible, layout2.IsVisible) = (false, true);

    public void OnClick_EnterScreenPositioningView()
    {
        trigger.IsHandedOn = true;
        ViewManager2.HideView(ViewManager2.Path_InfraredView);
        Doors.ShowPath(ViewManager2.Path_InfraredScreenPositioningView);
    }

    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_InfraredView);

    protected override Element Build() => new Page
    {
        Key = "find-screen_title", Back = OnClick_Back, StartAt = () => (layout1.IsVisible ? next : enter).Get<Selectable>(),
        Content = new Card { Padding = 32, Children = [layout1, layout2] },
    };

    protected override void OnCreated()
    {
        GameObject.Add(trigger);
        // It takes a moment until its first picture comes.
        InfraredCameraHelper.GetInstance().IsWanted = true;
    }

    private static Row Layout(string picture, string titleKey, string adviceKey, PrimaryButton next) => new()
    {
        Spacing = 48, Stretches = true, Share = 1,
        Children =
        [
            new Picture { Path = picture, IsWhole = true, Width = PictureUnits },
            new Column
            {
                Share = 1, Spacing = 20, Align = Alignment.MiddleLeft,
                Children =
                [
                    new Title { Key = titleKey },
                    new Strong { Key = adviceKey, Tone = Tone.Soft },
                    new Space { Height = 4 }, next,
                ],
            },
        ],
    };
}
