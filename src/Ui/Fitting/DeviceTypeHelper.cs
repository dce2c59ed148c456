using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>
/// Whether the game runs on a screen shaped like a phone or like a tablet. Decided once:
/// a layout never changes under the player's eyes.
/// </summary>
public static class DeviceTypeHelper
{
    private const float TabletAspect = 1.5f;

    private static readonly Slot<Detection> Cached = new(static () => new Detection(DetectDeviceEditor()));

    public enum DeviceType { iPhone, iPad }

    public static bool IsTablet => DetectDeviceType() == DeviceType.iPad;

    public static DeviceType DetectDeviceType() => Cached.Value.Device;

    public static DeviceType DetectDeviceRuntime() => DetectDeviceEditor();

    /// <summary>As the window stands now.</summary>
    public static DeviceType DetectDeviceEditor()
    {
        var screen = Stage.Current.Screen;
        var aspect = (float)screen.Width / screen.Height;
        Stage.Current.Log.Info($"[Editor] Game View: width={screen.Width}, height={screen.Height}, aspectRatio={aspect}");
        return aspect < TabletAspect ? DeviceType.iPad : DeviceType.iPhone;
    }

    private sealed record Detection(DeviceType Device);
}
