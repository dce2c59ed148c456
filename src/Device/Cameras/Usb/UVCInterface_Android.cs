using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Cameras;

namespace MARLUVC;

/// <summary>
/// Brings the camera's pictures into the game's frames. The camera stays off until somebody needs it: else the light of every
/// laptop's webcam would go on.
/// </summary>
/// <param name="plug">opens the camera; null: there is none on this machine</param>
[Order(-900)]
public sealed class UVCInterface_Android(Func<ICamera?> plug, Func<bool> isNeeded) : Component
{
    private ICamera? camera; // null: it was not needed yet
    private CameraPicture picture = new();
    private (int Width, int Height) size; // of the last picture
    private bool isOpen, wasAllowed;
    private CameraMirror mirror = CameraMirror.VERTICAL;

    /// <summary>Somebody needs the camera: now it may be switched on.</summary>
    public event Action? systemCameraPermissionHandle;

    /// <summary>Pictures come, or come in another size.</summary>
    public event Action? cameraTextureHandle;

    /// <summary>A new picture. Its memory is used again for the next one.</summary>
    public event Action<CameraPicture>? PictureCame;

    /// <summary>null: none came yet</summary>
    public CameraPicture? CameraTexture { get; private set; }

    public IReadOnlyList<CameraControl> Controls => camera?.Controls ?? [];

    public IEnumerable<string> GetSupportedResolutions() => camera?.Sizes.Select(size => $"{size.Width}x{size.Height}") ?? [];

    public bool GetIsPreviewing() => isOpen && camera is { IsPresent: true };

    public void InitCamera(int width, int height, CameraMirror cameraMirror = CameraMirror.VERTICAL)
    {
        mirror = cameraMirror;
        camera ??= plug();
        ChangeCameraInfo(width, height);
        isOpen = true;
    }

    public void OpenCamera() => isOpen = true;

    public void CloseCamera()
    {
        isOpen = false;
        (CameraTexture, size) = (null, default);
    }

    /// <summary>Pictures of the new size come when the camera has changed.</summary>
    public void ChangeCameraInfo(int width, int height) => camera?.Resize(width, height);

    /// <returns>0: it is set; -1: the camera can't</returns>
    public int SetCtrlValue(string type, int value) => camera?.Set(type, value) == true ? 0 : -1;

    public void FlipHorizontally() => mirror ^= CameraMirror.HORIZONTAL;

    public void FlipVertically() => mirror ^= CameraMirror.VERTICAL;

    protected override void OnFrame()
    {
        if (!wasAllowed && isNeeded())
        {
            wasAllowed = true;
            systemCameraPermissionHandle.Tell();
        }
        if (!isOpen || camera?.Trade(ref picture) != true) return;

        picture.Mirror(mirror.HasFlag(CameraMirror.HORIZONTAL), !mirror.HasFlag(CameraMirror.VERTICAL));
        CameraTexture = picture;
        if (size != (picture.Width, picture.Height))
        {
            size = (picture.Width, picture.Height);
            cameraTextureHandle.Tell();
        }
        PictureCame.Tell(picture);
    }

    protected override void OnDestroyed() => camera?.Dispose();
}
