using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Device.Cameras;

/// <summary>While the display is searched for, the camera is set for it, and the display flashes.</summary>
public sealed partial class ScreenLocate
{
    private const int UsualPictures = 30, MiddleLevel = 50;

    private readonly Dictionary<string, int> enterLevels = []; // of what is set at the camera
    private Vector2 enterResolution;
    private bool awaitsResize;

    private FlashScreen Flash => field ??= GameObject.Add(new FlashScreen());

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

    private void Cover(Color? color)
    {
        Flash.Show(color);
        if (InfraredCameraHelper.Simulated is { } camera)
            camera.Cover = color is { } seen ? (Flash.Area.Min, Flash.Area.Max, seen.R) : null;
    }

    private void OnLocateScreenEnter()
    {
        if (mUVCCameraInfo is not { } camera) return;
        awaitsResize = true;
        ResetScreenIdentification();
        enterResolution = camera.Size;
        enterLevels.Clear();
        foreach (var control in (ReadOnlySpan<string>)[InfraredDemo.Brightness, InfraredDemo.Contrast])
        {
            if (!camera.ContainsKey(control)) continue;
            enterLevels[control] = camera.GetValue(control);
            camera.SetValue(control, MiddleLevel);
        }
        Resize(camera.CurrentCalibrationResolution);
        ScreenIdentification.LocateScreen(UsualPictures, UsualPictures);
    }

    /// <summary>The pictures have the size now in which the display is found best.</summary>
    private void ContinueIdentification()
    {
        if (!awaitsResize) return;
        awaitsResize = false;
        Log.Info($"[ScreenLocate] UVCUpdate 开始自动识别 Capture:{Capture} ,Delay: {Delay}");
        ScreenIdentification.LocateScreen(Capture, Delay);
    }

    private void OnLocateScreenEnd()
    {
        awaitsResize = false;
        foreach (var (control, level) in enterLevels) mUVCCameraInfo?.SetValue(control, level);
        Resize(enterResolution);
        if (ScreenIdentification is not { QuadAuto: null, QuadSemiAuto: null }) return;
        InfraredCameraHelper.InvokeOnUVCPosUpdate([]);
        Log.Warning("[ScreenLocate] OnLocateScreenEnd  屏幕未识别");
    }

    private void Resize(Vector2 size) => Resize((int)size.X, (int)size.Y);
}
