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
    private ICamera? camera; // null: it is off
    private CameraPicture picture = new();
    private (int Width, int Height) size, wanted; // of the last picture, and of those that were asked for
    private bool wasAllowed;
    private CameraMirror mirror = CameraMirror.VERTICAL;

    /// <summary>Somebody needs the camera: now it may be switched on.</summary>
    public event Action? systemCameraPermissionHandle;

    /// <summary>Pictures come, or come in another size or from another camera.</summary>
    public event Action? cameraTextureHandle;

    /// <summary>A new picture. Its memory is used again for the next one.</summary>
    public event Action<CameraPicture>? PictureCame;

    /// <summary>null: none came yet</summary>
    public CameraPicture? CameraTexture { get; private set; }

    /// <summary>The camera that sent it.</summary>
    public string CameraName { get; private set; } = "";

    /// <summary>Its pictures don't have the size yet that was asked for last.</summary>
    public bool IsChanging => size != wanted;

    public IReadOnlyList<CameraControl> Controls => camera?.Controls ?? [];

    public IEnumerable<string> GetSupportedResolutions() => camera?.Sizes.Select(size => $"{size.Width}x{size.Height}") ?? [];

    public bool GetIsPreviewing() => camera is { IsPresent: true };

    public void InitCamera(int width, int height, CameraMirror cameraMirror = CameraMirror.VERTICAL)
    {
        (mirror, wanted) = (cameraMirror, (width, height));
        OpenCamera();
    }

    public void OpenCamera()
    {
        camera ??= plug();
        camera?.Resize(wanted.Width, wanted.Height);
    }

    /// <summary>Its light goes out.</summary>
    public void CloseCamera()
    {
        camera?.Dispose();
        (camera, CameraTexture, size) = (null, null, default);
    }

    /// <summary>Pictures of the new size come when the camera has changed.</summary>
    public void ChangeCameraInfo(int width, int height)
    {
        wanted = (width, height);
        camera?.Resize(width, height);
    }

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

        if (camera?.Trade(ref picture) != true) return;

        // HasFlag would put both on the heap until the runtime has improved this.
        picture.Mirror((mirror & CameraMirror.HORIZONTAL) != 0, (mirror & CameraMirror.VERTICAL) == 0);
        CameraTexture = picture;
        if (size != (picture.Width, picture.Height) || CameraName != camera.Name)
        {
            (size, CameraName) = ((picture.Width, picture.Height), camera.Name);
            cameraTextureHandle.Tell();
        }

        PictureCame.Tell(picture);
    }

    protected override void OnDestroyed() => camera?.Dispose();
}
