/*
 * Feeds a webcam's pictures to a screen search of its own and shows the textures it reports in
 * five places. OnCreated subscribes to both sides: Look passes each picture on to identification,
 * and Show puts each reported texture in its place. A search begins only while the pictures have
 * the size that identification was made for. OnDestroyed cancels the search, uncovers the screen
 * and stops listening to the camera.
 */
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Menus.Cameras;

/// <summary>For developers: any webcam looks for the screen, and each step is seen.</summary>
/// <remarks>The key 1 begins; 2 covers the screen in white, 3 in black, and 4 uncovers it.</remarks>
[Template("Arclume/Prefabs/Views/Home/LuWebCamera")]
public sealed class LuWebCamera : ViewBase
{
    private const int Pictures = 30, Width = 1280, Height = 720;
    private const float PictureUnits = 300;

    private readonly InfraredIdentification identification = new(new(Width, Height));
    /// <summary>
    /// Named Picture1 to Picture5, but stored from 0. Each is 300 * 16 / 9, about 533 units wide.
    /// </summary>
    private readonly SeenScreen[] places = [.. Enumerable.Range(1, 5).Select(
        static place => new SeenScreen { Name = $"Picture{place}", Width = PictureUnits * 16 / 9, Height = PictureUnits })];

    /// <summary>
    /// isAsked stays true after the first picture; hasSize is judged anew with each one.
    /// </summary>
    private bool isAsked, hasSize;

    private static InfraredCameraHelper Camera => InfraredCameraHelper.GetInstance();

    protected override Element Build() => new Page
    {
        Key = "find-screen_title", Back = static () => ViewManager2.HideView("Home/LuWebCamera"),
        Tools = [new PrimaryButton { Key = "find-screen_start", Icon = Icons.Search, Clicked = Begin }],
        Content = new Column
        {
            Align = Alignment.UpperCenter,
            Children = [new Row { Children = places[..2] }, new Row { Children = places[2..4] }, places[4]],
        },
    };

    protected override void OnCreated()
    {
        identification.DebugTexture += Show;
        Camera.IsWanted = true;
        Camera.getScreenLocate()?.PictureCame += Look;
    }

    protected override void OnFrame()
    {
        if (Stage.Input.WasPressed(Key.Digit1)) Begin();
        if (Stage.Input.WasPressed(Key.Digit2)) ScreenLocate.SetScreen(Color.White);
        if (Stage.Input.WasPressed(Key.Digit3)) ScreenLocate.SetScreen(Color.Black);
        if (Stage.Input.WasPressed(Key.Digit4)) ScreenLocate.SetScreen(null);
    }

    /// <summary>
    /// The screen may still be white or black when the page closes, so the cover is taken off here.
    /// </summary>
    protected override void OnDestroyed()
    {
        identification.Cancel();
        ScreenLocate.SetScreen(null);
        Camera.getScreenLocate()?.PictureCame -= Look;
        if (InfraredDemo.ins is { } demo) demo.resolutionRestartApp(demo.resoution.Whole);
    }

    /// <summary>
    /// Both the button and the key come here; with pictures of another size, nothing happens.
    /// </summary>
    private void Begin()
    {
        if (hasSize) identification.LocateScreen(Pictures, Pictures);
    }

    /// <summary>
    /// If the camera begins with 640 x 480, the first picture asks for 1280 x 720, later ones only
    /// wait, and hasSize turns true with the first that fits.
    /// </summary>
    private void Look(CameraPicture picture)
    {
        hasSize = (picture.Width, picture.Height) == (Width, Height);
        // Asked again and again, a camera would begin its change anew each time.
        if (!hasSize && !isAsked) Camera.SetCameraResolutionNew(Width, Height);
        isAsked = true;
        identification.Update(picture);
    }

    /// <summary>
    /// Places count from 1: place 3 is places[2], the first in the second row.
    /// </summary>
    private void Show(int place, Texture texture) => places[place - 1].Texture = texture;
}
