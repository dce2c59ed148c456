using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Device.Cameras;

/// <summary>While the display is searched for, the camera is set for it, and the display flashes.</summary>
public sealed partial class ScreenLocate
{
    private const int UsualPictures = 30;
    private const double LongestResizeSeconds = 3;

    private readonly Dictionary<string, int> enterLevels = []; // of what is set at the camera
    private Vector2 enterResolution = UsualSize;
    private bool awaitsResize;
    private bool isLate; // the camera may still change its size for a search that is over
    private double enteredSeconds;

    private FlashScreen Flash => field ??= AddFlash();

    /// <summary>So many pictures are looked at in each step of a search.</summary>
    public int Capture { get; private set; } = UsualPictures;

    /// <summary>So many are left out before: a display takes its time.</summary>
    public int Delay { get; private set; } = UsualPictures;

    public void SetCapture(int value) => Capture = value;

    public void SetDelay(int value) => Delay = value;

    /// <summary>Covers the display, or lets the game be seen again.</summary>
    /// <param name="color">null: the game</param>
    public static void SetScreen(Color? color) => Main?.Cover(color);

    /// <param name="rect">the part that has the colour, as shares of the display from the lower left; the rest is black</param>
    public static void SetScreen(Rect rect, Color? color)
    {
        if (Main is not { } main) return;
        main.Flash.Area = rect;
        main.Cover(color);
    }

    /// <summary>Searches for the display.</summary>
    public void EnterScreenLocateManualAuto() => OnLocateScreenEnter();

    private FlashScreen AddFlash()
    {
        var flash = GameObject.Add(new FlashScreen());
        flash.Left += () =>
        {
            ScreenIdentification.Cancel("the player went back");
            ToMode(Mode.InfraredLocate);
            Cover(null);
        };
        return flash;
    }

    private void Cover(Color? color)
    {
        Flash.Show(color);
        if (InfraredCameraHelper.Simulated is { } camera)
            camera.Cover = color is { } seen ? (Flash.Area.Min, Flash.Area.Max, seen.R) : null;
    }

    private void OnLocateScreenEnter()
    {
        // While a search runs, the camera has the search's settings: those are not the ones to come back to.
        if (mUVCCameraInfo is not { } camera || ScreenIdentification.IsLocating) return;
        awaitsResize = true;
        enteredSeconds = Clock.RealSeconds;
        ResetScreenIdentification();
        // Whoever searches again at once may find the camera not back yet, or pulled out.
        if (camera.Size != camera.CurrentCalibrationResolution && camera.Size != Vector2.Zero) enterResolution = camera.Size;
        enterLevels.Clear();
        foreach (var control in (ReadOnlySpan<string>)[InfraredDemo.Brightness, InfraredDemo.Contrast])
        {
            if (!camera.ContainsKey(control)) continue;
            enterLevels[control] = camera.GetValue(control);
            camera.SetValue(control, camera.GetInfo(control).def);
        }

        Resize(camera.CurrentCalibrationResolution);
        // The display is what the camera finds, and not a window on it.
        Stage.Screen.IsFullScreen = true;
        ScreenIdentification.LocateScreen(Capture, Delay);
    }

    /// <returns>true: the picture belongs to a search</returns>
    private bool Searches(CameraPicture picture)
    {
        if (!ScreenIdentification.IsLocating) return false;
        // Those of the old size don't count, unless the camera has no other.
        awaitsResize = awaitsResize && Clock.RealSeconds - enteredSeconds < LongestResizeSeconds
            && new Vector2(picture.Width, picture.Height) != mUVCCameraInfo?.CurrentCalibrationResolution;
        if (awaitsResize) ScreenIdentification.Wait();
        else ScreenIdentification.Update(picture);
        return true;
    }

    private void OnLocateScreenEnd()
    {
        foreach (var (control, level) in enterLevels) mUVCCameraInfo?.SetValue(control, level);
        isLate = mUVCCameraInfo is { } camera && camera.Size == enterResolution
            && camera.Size != camera.CurrentCalibrationResolution;
        Resize(enterResolution);
        if (ScreenIdentification is not { QuadAuto: null, QuadSemiAuto: null }) return;
        InfraredCameraHelper.InvokeOnUVCPosUpdate([]);
        Log.Warning("[ScreenLocate] OnLocateScreenEnd  屏幕未识别");
    }

    private void TurnBackLate()
    {
        if (!isLate || ScreenIdentification.IsLocating) return;
        isLate = false;
        Resize(enterResolution);
    }

    private void Resize(Vector2 size) => Resize((int)size.X, (int)size.Y);
}
