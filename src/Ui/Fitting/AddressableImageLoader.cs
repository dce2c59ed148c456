using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>
/// Shows the picture of a key that is made for this screen: that of "LoginBG" for a tablet lies at "iPad/LoginBG".
/// </summary>
public sealed class AddressableImageLoader : Component
{
    public DeviceType selectedDevice;
    public string resourceKey = "LoginBG";

    public enum DeviceType { Auto, iPhone, iPad }

    public void LoadImage()
    {
        if (string.IsNullOrEmpty(resourceKey))
        {
            Log.Warning("⚠️ 资源 Key 为空，请在 Inspector 面板中输入 Key！");
            return;
        }

        var label = selectedDevice != DeviceType.Auto
            ? selectedDevice.ToString()
            : DeviceTypeHelper.DetectDeviceType().ToString();
        Log.Info($"📌 加载资源 Key：{resourceKey}，Label：{label}");
        if (Stage.Resources.Sprite($"{label}/{resourceKey}") is not { } picture) Log.Error("⚠️ 图片加载失败或未找到匹配的资源！");
        else if (Get<Image>() is { } image) image.Sprite = picture;
    }

    protected override void OnCreated() => LoadImage();
}
