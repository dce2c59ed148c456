using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Gives its column the settings that are meant for this screen.</summary>
public sealed class UIVerticalLayoutGroup : Component
{
    public UILayoutData defaultLayout = new(), iPhoneLayout = new(), iPadLayout = new();
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public VerticalLayout? layoutGroup;

    public void ApplyLayout()
    {
        if (layoutGroup is null) return;
        GetCurrentLayout().ApplyTo(layoutGroup);
        // Whoever goes by its height stands elsewhere: all canvases follow.
        layoutGroup.Rebuild();
        Stage.Canvases.Rebuild();
    }

    public UILayoutData GetCurrentLayout() => DeviceTypeHelper.IsTablet ? iPadLayout : iPhoneLayout;

    protected override void OnCreated()
    {
        layoutGroup ??= Get<VerticalLayout>();
        ApplyLayout();
    }
}
