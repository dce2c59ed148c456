using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;
using MARLUVC;
using Vector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// Every picture of the camera passes here. While the display is searched for, the search gets it; else the players' lights are
/// looked for in it, and where they point is told.
/// </summary>
public sealed partial class ScreenLocate : Component, LuInfraredCameraHandler
{
    private static readonly Slot<ScreenLocate?> sole = new(static () => null);
    private static readonly Vector2 UsualSize = new(320, 240);

    private readonly InfraredLocate infraredLocate;
    private readonly InfraredSpot[] spotsOfTwo; // the first player's light is the smaller one
    private UVCManager.CameraInfo? mUVCCameraInfo; // null: no picture came yet
    private Vector2 usualSize = UsualSize; // of the first pictures, also at the next start
    private bool isReady;

    public ScreenLocate()
    {
        ScreenIdentification = new ScreenIdentification(this);
        infraredLocate = new InfraredLocate(this, ScreenIdentification.Screen);
        spotsOfTwo = [infraredLocate.InfraredSpots[1], infraredLocate.InfraredSpots[0]];
        shownSpots =
        [
            new(ScreenIdentification.Screen, InfraredMatch.Match0), new(ScreenIdentification.Screen, InfraredMatch.Match1),
        ];
    }

    /// <summary>For whoever wants to look at each picture himself. Its memory is used again for the next one.</summary>
    public event Action<CameraPicture>? PictureCame;

    /// <summary>null: there is no camera view</summary>
    public static ScreenLocate? Main { get => sole.Value; private set => sole.Value = value; }

    public required InfraredCameraHelper InfraredCameraHelper { get; init; }

    public ScreenIdentification ScreenIdentification { get; }

    /// <summary>Of the pictures that lights and the display are looked for in.</summary>
    public Vector cameraSize { get; set; } = UsualSize.LuVector();

    public Vector CameraSize => cameraSize;

    public InfraredSpotSettings InfraredSpotSettings { get; } = new();

    /// <summary>The newest picture. Its memory is used again for the next one; null: none came yet</summary>
    public CameraPicture? mUVCTexture => mUVCCameraInfo?.previewTexture;

    /// <summary>null: no picture came yet</summary>
    public UVCManager.CameraInfo? UVCCameraInfo => mUVCCameraInfo;

    public bool getUVCCameraInfo => mUVCCameraInfo is not null;

    public Vector2 getUVCCameraInfoSize => mUVCCameraInfo?.Size ?? UsualSize;

    private ScreenMap Map => ScreenIdentification.Screen;

    /// <summary>A controller that aims by its motion needs no camera.</summary>
    private static bool IsAimedByMotion
        => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess } && AimHandler.bRuning9Axis();

    /// <summary>A camera's first picture has come.</summary>
    public void UVCIsReady(UVCManager.CameraInfo cameraInfo)
    {
        mUVCCameraInfo = cameraInfo;
        Log.Info($"UVCIsReady:{cameraInfo}");
        InfraredCameraHelper.InvokeOnUVCIsReady(cameraInfo);
    }

    /// <summary>The camera's pictures have another size, or come again.</summary>
    public void UVCUpdate(bool bChange)
    {
        Log.Info($"[ScreenLocate] UVCUpdate:{mUVCCameraInfo},bChange:{bChange}");
        InfraredCameraHelper.InvokeOnUVCIsUpdate();
        TurnBackLate();
    }

    /// <summary>One new picture: however often the window is drawn, it counts once.</summary>
    public void Look(CameraPicture picture)
    {
        if (mUVCCameraInfo is not { } camera) return;
        if (!isReady) GetReady(camera);
        PictureCame.Tell(picture);
        if (!camera.IsPreviewing || Searches(picture)) return;
        if (RefreshCameraSize()) KeepCorners();
        if (IsAimedByMotion) return;

        infraredLocate.SetSinglePoint(WhoAims.Now.Lights != Lights.Both);
        infraredLocate.InfraredUpdate(picture);
        if (mode == Mode.InfraredLocate) TellLights();
        else if (mode == Mode.ScreenMap) MarkLights();
    }

    /// <summary>Asks the camera for pictures of another size.</summary>
    public void Resize(int width, int height)
    {
        if (mUVCCameraInfo is not { } camera) return;
        camera.SetCameraSize(width, height);
        Log.Info("[ScreenLocate] 开始修改分辨率 mUVCCameraInfo "
            + $"origin:[{camera.CurrentWidth},{camera.CurrentHeight}]=>target:[{width},{height}]");
    }

    protected override void OnCreated()
    {
        if (Main is not null) throw new InvalidOperationException("[ScreenLocaer] 不允许多个实例");
        Main = this;
        ScreenIdentification.OnLocateScreenEnd += OnLocateScreenEnd;
    }

    protected override void OnFrame() => ScreenIdentification.Tend();

    protected override void OnDestroyed()
    {
        if (Main == this) Main = null;
    }

    private void GetReady(UVCManager.CameraInfo camera)
    {
        isReady = true;
        usualSize = camera.Size;
        cameraSize = usualSize.LuVector();
        InfraredCameraHelper.InitScreenLocateManual();
        Log.Info($"[ScreenLocate] 初始化红外灯识别, 当前相机分辨率: {camera.CurrentWidth}×{camera.CurrentHeight}，"
            + $"红外算法追踪距离: {infraredLocate.InfraredSpotSingle.MinVerifyLength}");
        InfraredCameraHelper.InvokeOnScreenLocateIsReady();
    }

    /// <returns>false: nothing has changed</returns>
    private bool RefreshCameraSize()
    {
        var size = getUVCCameraInfoSize.LuVector();
        if (size == cameraSize && (Map.QuadInCamera is not { } quad || quad.CameraSize == size)) return false;
        Log.Info($"[ScreenLocate] 分辨率变化，刷新分辨率(from {cameraSize.x}×{cameraSize.y} to {size.x}×{size.y}), "
            + $"是否有屏幕数据: {Map.QuadInCamera is not null}, 是否有手动数据: {ScreenIdentification.QuadManual is not null}");
        cameraSize = size;
        Map.RefreshCameraSize(size);
        // One of them may be the very object that the map has just resized: then nothing happens.
        ScreenIdentification.QuadAuto?.ReSize(size, ScreenMap.ViewAspectRatioSetting);
        ScreenIdentification.QuadManual?.ReSize(size, ScreenMap.ViewAspectRatioSetting);
        ScreenIdentification.QuadSemiAuto?.ReSize(size, ScreenMap.ViewAspectRatioSetting);
        return true;
    }
}
