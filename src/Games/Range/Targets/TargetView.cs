using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>The close-up of the target in a corner of the screen. Its window shows what the target's own camera sees.</summary>
public sealed class TargetView : Component
{
    private const int TextOfClosed = 204, TextOfOpen = 205;

    private static readonly Slot<TargetView?> sole = new(
        static () => Stage.Current.Find("Canvas/GameAssistUI/TargetView")?.Get<TargetView>());

    /// <summary>null: this scene has none</summary>
    public static TargetView? ins => sole.Value;

    /// <summary>Where the picture lies, in the frame.</summary>
    public required RectTransform Window { get; init; }

    /// <summary>Tells below it the distance and what the last arrow was worth.</summary>
    public required CloseUpCaption Caption { get; init; }

    /// <summary>Opens and closes it, with the children "Icon1", "Icon2" and "Text"; null: no button does.</summary>
    public GameObject? button { get; set; }

    public void ReverseActive() => Show(!GameObject.IsSwitchedOn);

    public void Show(bool isOpen) => GameObject.IsSwitchedOn = isOpen;

    protected override void OnCreated() => sole.Value = this;

    protected override void OnStarted()
    {
        if (!GameMgr.HideTargetView) return;
        GameMgr.HideTargetView = false;
        Show(false);
    }

    protected override void OnEnabled() => ShowState(isOpen: true);

    protected override void OnDisabled() => ShowState(isOpen: false);

    protected override void OnAfterFrame()
    {
        if (TargetBody.ins is not { } target) return;
        Caption.ShowDistance(target.distance);
        ShowThroughWindow(target);
    }

    private void ShowState(bool isOpen)
    {
        if (TargetBody.ins is { } target)
        {
            if (isOpen) ShowThroughWindow(target);
            else target.cameraForTargetView.IsSwitchedOn = false;
        }

        if (!button.Exists()) return;
        button.NeedChild("Icon1").IsSwitchedOn = !isOpen;
        button.NeedChild("Icon2").IsSwitchedOn = isOpen;
        button.NeedChild("Text").Get<TextAutoLanguage>()?.SetText(isOpen ? TextOfOpen : TextOfClosed);
    }

    /// <summary>The camera never runs without its window: it would fill the whole screen.</summary>
    private void ShowThroughWindow(TargetBody target)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        Window.GetWorldCorners(corners);
        var screen = new Vector2(Stage.Screen.Width, Stage.Screen.Height);
        var (from, size) = (corners[0].XY() / screen, (corners[2] - corners[0]).XY() / screen);
        if (size.X <= 0 || target.cameraForTargetView.Get<Camera>() is not { } lens) return;
        lens.Viewport = new Vector4(from, size.X, size.Y);
        lens.GameObject.IsSwitchedOn = true;
    }
}
