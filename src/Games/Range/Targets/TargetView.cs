using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Range.Targets;

/// <summary>
/// The close-up of the target in a corner of the screen. Its window shows what the target's own camera saw last: while no arrow
/// flies hardly anything moves there, so the world is seldom drawn a second time.
/// </summary>
public sealed class TargetView : Component
{
    private const int TextOfClosed = 204, TextOfOpen = 205;
    private const float LivelySeconds = 7;
    private const int FramesToPicture = 12, FramesToLivelyPicture = 2;

    private static readonly Slot<TargetView?> sole = new(
        static () => Stage.Current.Find("Canvas/GameAssistUI/TargetView")?.Get<TargetView>());

    /// <summary>null: this scene has none</summary>
    public static TargetView? ins => sole.Value;

    private double livelyUntil;
    private int framesToPicture;

    /// <summary>Tells below it the distance and what the last arrow was worth.</summary>
    public required CloseUpCaption Caption { get; init; }

    /// <summary>Opens and closes it, with the children "Icon1", "Icon2" and "Text"; null: no button does.</summary>
    public GameObject? button { get; set; }

    public void ReverseActive() => Show(!GameObject.IsSwitchedOn);

    public void Show(bool isOpen) => GameObject.IsSwitchedOn = isOpen;

    protected override void OnCreated()
    {
        sole.Value = this;
        GameEventCenter.ins.onFletchwiseShootOut += ExpectArrow;
    }

    protected override void OnStarted()
    {
        if (!GameMgr.HideTargetView) return;
        GameMgr.HideTargetView = false;
        Show(false);
    }

    protected override void OnEnabled()
    {
        framesToPicture = 0;
        ShowState(isOpen: true);
    }

    protected override void OnDisabled() => ShowState(isOpen: false);

    protected override void OnAfterFrame()
    {
        if (TargetBody.ins is not { } target) return;
        Caption.ShowDistance(target.distance);
        var isDue = --framesToPicture <= 0;
        if (isDue) framesToPicture = Clock.GameSeconds < livelyUntil ? FramesToLivelyPicture : FramesToPicture;
        target.cameraForTargetView.Need<Camera>().Enabled = isDue;
    }

    protected override void OnDestroyed() => GameEventCenter.ins.onFletchwiseShootOut -= ExpectArrow;

    private void ExpectArrow(Component? bow, Component? arrow) => livelyUntil = Clock.GameSeconds + LivelySeconds;

    private void ShowState(bool isOpen)
    {
        if (TargetBody.ins is { } target) target.cameraForTargetView.IsSwitchedOn = isOpen;
        if (!button.Exists()) return;
        button.NeedChild("Icon1").IsSwitchedOn = !isOpen;
        button.NeedChild("Icon2").IsSwitchedOn = isOpen;
        button.NeedChild("Text").Get<TextAutoLanguage>()?.SetText(isOpen ? TextOfOpen : TextOfClosed);
    }
}
