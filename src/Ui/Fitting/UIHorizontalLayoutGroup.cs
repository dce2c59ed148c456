using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace AdaptUI;

/// <summary>Gives its row the settings that are meant for this screen.</summary>
public sealed class UIHorizontalLayoutGroup : Component
{
    public UILayoutData defaultLayout = new(), iPhoneLayout = new(), iPadLayout = new();
    public bool isInitialized;

    /// <summary>null: that of its own object</summary>
    public HorizontalLayout? layoutGroup;

    public void ApplyLayout()
    {
        if (layoutGroup is null) return;
        GetCurrentLayout().ApplyTo(layoutGroup);
        layoutGroup.Rebuild();
    }

    public UILayoutData GetCurrentLayout() => DeviceTypeHelper.IsTablet ? iPadLayout : iPhoneLayout;

    protected override void OnCreated()
    {
        layoutGroup ??= Get<HorizontalLayout>();
        ApplyLayout();
    }
}
