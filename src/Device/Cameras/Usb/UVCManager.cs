using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;

namespace MARLUVC;

/// <summary>Starts the camera, and says when its pictures come and when their size has changed.</summary>
public sealed partial class UVCManager(Func<ICamera?> plug, Func<bool> isNeeded) : Component
{
    private CameraInfo? cameraInfo; // made for the first who asks
    private string? started; // the camera whose first picture has come

    /// <summary>The first picture has come, or the first one of another camera.</summary>
    public event Action<CameraInfo>? startUVCManager;

    /// <summary>Pictures come again after a pause; true: in another size.</summary>
    public event Action<bool>? updateUVCManager;

    public int DefaultWidth { get; set; } = 1280;
    public int DefaultHeight { get; set; } = 720;
    public CameraMirror DefaultMirror { get; set; }

    public UVCInterface_Android Interface { get; } = new(plug, isNeeded);

    public CameraInfo GetCamera() => cameraInfo ??= new CameraInfo(Interface, Log);

    public void onStartPreview() => Interface.OpenCamera();

    public void onStopPreview()
    {
        Interface.CloseCamera();
        GetCamera().Stop();
    }

    protected override void OnCreated()
    {
        GameObject.Add(Interface);
        Interface.systemCameraPermissionHandle += initUVCManagerCamera;
        Interface.cameraTextureHandle += OnCameraTexture;
        Interface.PictureCame += picture => GetCamera().Show(picture);
    }

    private void initUVCManagerCamera()
    {
        if (DefaultMirror == CameraMirror.NONE) Interface.InitCamera(DefaultWidth, DefaultHeight);
        else Interface.InitCamera(DefaultWidth, DefaultHeight, DefaultMirror);
    }

    private void OnCameraTexture()
    {
        if (Interface.CameraTexture is not { } picture) return;
        var camera = GetCamera();
        camera.Show(picture);
        var isChanged = camera.SetSize(picture.Width, picture.Height);
        if (started == Interface.CameraName)
        {
            updateUVCManager.Tell(isChanged);
            return;
        }

        started = Interface.CameraName;
        camera.UpdateCtrls();
        camera.UpdateResolution();
        startUVCManager.Tell(camera);
    }
}
