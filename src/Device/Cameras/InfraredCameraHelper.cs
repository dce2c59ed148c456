using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;
using MARLUVC;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// The one way to the camera that sees the lights of controllers, and so where on the screen they point. Whoever knows that
/// without a camera hands it in here, too.
/// </summary>
public sealed class InfraredCameraHelper
{
    private const int MostShown = 640;

    private static readonly Slot<InfraredCameraHelper> Made = new(static () => new InfraredCameraHelper());

    private ScreenLocate? screenLocate; // null: there is no camera view
    private UVCManager? uvcManager;
    private Texture? shown;
    private int shownNumber; // of its picture

    private InfraredCameraHelper() { }

    /// <summary>The display and the lights on it can be looked for.</summary>
    public event Action? OnScreenLocateIsReady;

    /// <summary>The first picture has come, or the first one of another camera.</summary>
    public event Action<UVCManager.CameraInfo>? OnUVCIsReady;

    /// <summary>The pictures have another size, or come again.</summary>
    public event Action? OnUVCIsUpdate;

    /// <summary>
    /// The display's corners in the picture, as <see cref="ScreenLocate.quadVectorList"/>; empty: it was not found.
    /// </summary>
    public event Action<List<Vector2>>? OnUVCPosUpdate;

    /// <summary>
    /// The first player's aim on the screen, in pixels from the lower left corner, and the light in the camera's picture.
    /// </summary>
    public event Action<Vector2, Vector2>? OnPositionUpdate;

    /// <summary>The same for two players. Both arrays are used again for the next picture.</summary>
    public event Action<Vector2[], Vector2[]>? OnPositionUpdate2;

    /// <summary>Opens the machine's camera; null: there is none.</summary>
    public Func<ICamera>? Plug { get; set; }

    /// <summary>Somebody needs the camera, whatever the player has in his hands: from now on it stays on.</summary>
    public bool IsWanted { get; set; }

    /// <summary>null: no camera is on, or a real one</summary>
    public SimulatedCamera? Simulated { get; private set; }

    public static InfraredCameraHelper GetInstance() => Made.Value;

    /// <summary>Makes what looks after the camera, through all scenes. The camera itself waits until somebody needs it.</summary>
    public void Create(int defWidth, int defHeight, CameraMirror cameraMirror)
    {
        if (screenLocate.Exists()) return;
        screenLocate = new ScreenLocate { InfraredCameraHelper = this };
        uvcManager = new UVCManager(Open, () => IsWanted)
        {
            DefaultWidth = defWidth, DefaultHeight = defHeight, DefaultMirror = cameraMirror,
        };
        uvcManager.startUVCManager += screenLocate.UVCIsReady;
        uvcManager.updateUVCManager += screenLocate.UVCUpdate;
        uvcManager.Interface.PictureCame += screenLocate.Look;
        new GameObject("WebCameraView") { With = [uvcManager, screenLocate] }.Persist();
        Stage.Current.Log.Info($"InitUVCManagerCamera 初始化相机，size：[{defWidth},{defHeight}],Mirror:{cameraMirror}");
    }

    /// <summary>Ends all of it. It can be made again.</summary>
    public void Dispose()
    {
        screenLocate?.GameObject.Destroy();
        (screenLocate, uvcManager) = (null, null);
    }

    public void onStartPreview() => uvcManager?.onStartPreview();

    public void onStopPreview() => uvcManager?.onStopPreview();

    public void onFlipHorizontally() => uvcManager?.Interface.FlipHorizontally();

    public void onFlipVertically() => uvcManager?.Interface.FlipVertically();

    /// <summary>null: no picture came yet</summary>
    public UVCManager.CameraInfo? GetUVCCameraInfo() => screenLocate?.UVCCameraInfo;

    /// <summary>The newest picture, to be shown; null: none came yet, or the camera is gone</summary>
    public Texture? GetCameraTexture()
    {
        if (uvcManager?.Interface.GetIsPreviewing() != true) return null;
        if (GetUVCCameraInfo() is not { previewTexture: { } picture, PictureNumber: var number } || number == shownNumber)
            return shown;
        shownNumber = number;
        // Those of a search have four times the pixels that anybody sees.
        picture.DrawOn(ref shown, step: picture.Width > MostShown ? 2 : 1);
        return shown;
    }

    /// <summary>Counts when the camera is switched on the next time.</summary>
    public void SetCameraResolution(int width, int height)
    {
        if (uvcManager is { } manager) (manager.DefaultWidth, manager.DefaultHeight) = (width, height);
    }

    /// <summary>Counts at once.</summary>
    public void SetCameraResolutionNew(int width, int height) => screenLocate?.Resize(width, height);

    public void SetHighCameraResolution() => Resize(GetUVCCameraInfo()?.CurrentHighResolution);

    public void SetLowCameraResolution() => Resize(GetUVCCameraInfo()?.CurrentLowResolution);

    /// <summary>null: there is no camera view</summary>
    public ScreenLocate? getScreenLocate() => screenLocate;

    /// <param name="value">false: looks for the lights of two players</param>
    public void SetSinglePoint(bool value) => screenLocate?.SetSinglePoint(value);

    public bool IsSinglePoint() => screenLocate?.IsSinglePoint() != false;

    /// <summary>A place moves only when it is so many pixels of the screen away from the last one.</summary>
    public void SetShakeFilterValue(float value) => screenLocate?.filterDis = value;

    public float GetShakeFilterValue() => screenLocate?.filterDis ?? 0;

    public void SetInfraredLocateBrightnessThreshold(float value) => screenLocate?.SetInfraredLocateBrightnessThreshold(value);

    public bool IsScreenLoateOK() => screenLocate?.IsScreenLoateOK() == true;

    public bool IsScreenLocateManualDoing() => screenLocate?.IsScreenLocateManualDoing() == true;

    /// <summary>The player marks the corners himself.</summary>
    /// <returns>the picture to mark them on; null: there is none</returns>
    public Texture? EnterScreenLocateManual() => screenLocate?.EnterScreenLocateManual();

    /// <param name="points">round the display from its lower left corner on; null: he gave up</param>
    public void QuitScreenLocateManual(List<Vector2>? points) => screenLocate?.QuitScreenLocateManual(points);

    /// <summary>Searches for the display.</summary>
    public void EnterScreenLocateManualAuto() => screenLocate?.EnterScreenLocateManualAuto();

    public void SetCapture(int value) => screenLocate?.SetCapture(value);

    public void SetDelay(int value) => screenLocate?.SetDelay(value);

    /// <param name="type">"CameraLocation": in pixels of the picture; "ScreenUV": as a share of the display</param>
    public Vector2 SetCenterOffset(Vector2 inputPointOffset, string type)
        => screenLocate?.SetPointsOffset(inputPointOffset, type) ?? Vector2.Zero;

    /// <summary>Where the player points now becomes the middle of the display.</summary>
    public Vector2 GetCenterOffset(Vector2 inputPoint, string type)
        => screenLocate?.AdjustPointsOffset(inputPoint, type) ?? Vector2.Zero;

    /// <summary>How far a player points beside the middle of his half of the display.</summary>
    public Vector2 GetCenterOffset(Vector2 inputPoint, bool isLeft, string type)
        => screenLocate?.AdjustPointsOffset(inputPoint, type, isLeft) ?? Vector2.Zero;

    public void ResetCenterOffset() => screenLocate?.ResetPointsOffest();

    public void RevokeCenterOffset() => screenLocate?.RevokePointsOffest();

    public Vector2[] SetCenterOffsets(PlayerType playerType, Vector2 inputPointOffset, string type)
        => screenLocate?.SetPointsOffsets(playerType, inputPointOffset, type) ?? [];

    public void RevokeCenterOffsets() => screenLocate?.RevokePointsOffests();

    public void ResetCenterOffsets() => screenLocate?.ResetPointsOffests();

    /// <summary>Forgets where the display is.</summary>
    /// <param name="bSyncLocal">also for the next start</param>
    public void ClearInfraredPositioningData(bool bSyncLocal)
    {
        screenLocate?.ScreenIdentification.ClearQuadCache();
        ScreenLocate.quadVectorList = [];
        if (bSyncLocal) ScreenLocate.SaveScreenLocateVectorList();
    }

    /// <summary>The display is where it was at the last start.</summary>
    public void InitScreenLocateManual()
    {
        if (screenLocate is null || !ScreenLocate.GetScreenLocateVectorList() && !LearnFromSimulated()) return;
        Stage.Current.Log.Info($"[初始化本地坐标]：{string.Join(';', ScreenLocate.quadVectorList)}");
        screenLocate.QuadVectorListToScreenQuad(ScreenLocate.quadVectorList);
        InvokeOnUVCPosUpdate(ScreenLocate.quadVectorList);
    }

    /// <summary>
    /// For whoever knows without a camera where on the screen the players point. While the camera sees their lights, those count.
    /// </summary>
    public void See(params ReadOnlySpan<Vector2> screen)
    {
        if (screenLocate is null) return;
        Span<Vector2> shares = stackalloc Vector2[screen.Length];
        var size = new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height);
        for (var i = 0; i < shares.Length; i++) shares[i] = screen[i] / size;
        // A mouse that only aims for the player's own gun has no light.
        Simulated?.Shine(WhoAims.Now.Hand == Hand.Mouse ? shares : []);
        screenLocate.Show(shares);
    }

    public void InvokeOnScreenLocateIsReady() => Tell(OnScreenLocateIsReady);

    public void InvokeOnUVCIsReady(UVCManager.CameraInfo camera) => Tell(OnUVCIsReady, camera);

    public void InvokeOnUVCIsUpdate() => Tell(OnUVCIsUpdate);

    public void InvokeOnUVCPosUpdate(List<Vector2> list) => Tell(OnUVCPosUpdate, list);

    public void InvokeOnPositionUpdate(Vector2 position, Vector2 cameraLocation)
        => Tell(OnPositionUpdate, position, cameraLocation);

    public void InvokeOnPositionUpdate2(Vector2[] positions, Vector2[] cameraLocation)
        => Tell(OnPositionUpdate2, positions, cameraLocation);

    // A listener that fails ends the round: those after it hear of the next picture.
    private static void Tell(Action? listeners)
    {
        try { listeners?.Invoke(); }
        catch (Exception exception) { Report(exception); }
    }

    private static void Tell<T>(Action<T>? listeners, T what)
    {
        try { listeners?.Invoke(what); }
        catch (Exception exception) { Report(exception); }
    }

    private static void Tell<T1, T2>(Action<T1, T2>? listeners, T1 what, T2 how)
    {
        try { listeners?.Invoke(what, how); }
        catch (Exception exception) { Report(exception); }
    }

    private static void Report(Exception exception) => Stage.Current.Log.Error("A listener of the camera failed", exception);

    private void Resize(Vector2? size)
    {
        if (size is { } wanted) SetCameraResolutionNew((int)wanted.X, (int)wanted.Y);
    }

    private ICamera? Open()
    {
        var camera = Plug?.Invoke();
        Simulated = camera as SimulatedCamera;
        if (Simulated is { } simulated)
        {
            var clock = Stage.Current.Clock;
            simulated.Seconds = () => clock.RealSeconds;
        }

        return camera;
    }

    /// <summary>A simulated camera stands where it likes, and says where it sees the display.</summary>
    private bool LearnFromSimulated()
    {
        if (Simulated is null || GetUVCCameraInfo() is not { } camera) return false;
        var corners = Simulated.CornersAt(camera.CurrentWidth, camera.CurrentHeight).Each(corner => corner / camera.Size);
        ScreenLocate.quadVectorList = [corners.A, corners.B, corners.C, corners.D];
        return true;
    }
}
