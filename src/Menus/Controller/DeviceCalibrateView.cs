/*
 * Shows a dialog of calibration pages over the current screen and reports when it closes. Create
 * opens it for one sensor of the chosen player, while the constructor without parameters builds
 * the first-game guide for the first player. The constructor fixes the pages once; they all sit in
 * the dialog, and Turn shows the one at guideIndex. The last page ends in Finish, which destroys
 * the view, and OnDestroyed tells the listeners however it was closed.
 */
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>
/// The calibrations of a controller, over any screen: one of them, or before a first game those that are missing.
/// </summary>
[Template(GameMgr.CalibrationGuide)]
public sealed class DeviceCalibrateView : ViewBase, MenuBackInterface
{
    private const int Order = 50;
    private const float WidthUnits = 1080, HeightUnits = 430;

    private static readonly Slot<DeviceCalibrateView?> sole = new(static () => null);

    private readonly BluetoothPlayer player;
    private readonly PlayerLink? link;
    private readonly CalibrationPanel[] panels;

    public DeviceCalibrateView() : this(DeviceCalibrateItem.Guide) { }

    private DeviceCalibrateView(DeviceCalibrateItem itemType)
    {
        guide = itemType == DeviceCalibrateItem.Guide;
        player = guide ? BluetoothPlayer.FIRST_PLAYER : PlayerLink.ChosenPlayer;
        link = PlayerLink.Of(player);
        // The order of these assignments matters: PanelOf reads player and the Count of this list,
        // so both must be set before the panels are made. Without a link the list is empty, and
        // OnCreated finishes at once.
        deviceCalibrateItemForGuide = link is null ? [] : guide ? [.. Missing(link)] : [itemType];
        panels = link is null ? [] : [.. deviceCalibrateItemForGuide.Select((item, index) => PanelOf(item, index, link))];
    }

    /// <summary>The guide for new players listens.</summary>
    public Action? action_OnDestroy { get; set; }

    /// <summary>null: it isn't open</summary>
    public static DeviceCalibrateView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Shows what is missing before a first game.</summary>
    public bool guide { get; }

    public IReadOnlyList<DeviceCalibrateItem> deviceCalibrateItemForGuide { get; }

    /// <summary>Of the page that is shown.</summary>
    public int guideIndex { get; private set; }

    /// <summary>The calibration that is shown; null: nothing is missing</summary>
    public CalibrationPanel? Panel => panels.ElementAtOrDefault(guideIndex);

    protected override int? SortOrder => Order;

    public static void Create(DeviceCalibrateItem itemType) => ViewTemplates.Make(new DeviceCalibrateView(itemType));

    public bool OnMenuBack()
    {
        // A running measurement holds the view open. Otherwise it is destroyed without Finish, so
        // GameMgr isn't told that the guide was finished.
        if (Panel is { IsMeasuring: true }) return false;
        GameObject.Destroy();
        return true;
    }

    protected override Element Build() => new Dialog { Width = WidthUnits, Children = panels };

    protected override void OnCreated()
    {
        ins = this;
        GlobalEventCenter.ins.onDeviceCalibrateViewAwakeChanged.Tell(true);
        if (panels.Length == 0) Finish();
    }

    protected override void OnStarted()
    {
        GameObject.Add(new KeyBoardNavigation());
        // In a game, the back key leads home.
        if (!guide) OpenPages.All.Add(this);
    }

    protected override void OnDestroyed()
    {
        // A newer view may already hold the slot and must stay in it.
        if (ins == this) ins = null;
        OpenPages.All.Remove(this);
        GlobalEventCenter.ins.onDeviceCalibrateViewAwakeChanged.Tell(false);
        action_OnDestroy.Tell();
    }

    /// <summary>Only a bow that aims by its motion has anything to calibrate.</summary>
    private static IEnumerable<DeviceCalibrateItem> Missing(PlayerLink link)
    {
        // PlayerAim.First fits here because only the guide calls this, and the guide is for the
        // first player. With a good gyroscope and a bad magnetometer the result is Mag alone,
        // which makes one page.
        if (PlayerAim.First.FollowsLight || !link.IsLinked || link.IsMouse) yield break;
        if (!link.Gyroscope.IsGood) yield return DeviceCalibrateItem.Gyr;
        if (!link.Magnetometer.IsGood) yield return DeviceCalibrateItem.Mag;
    }

    private CalibrationPanel PanelOf(DeviceCalibrateItem item, int index, PlayerLink link)
    {
        // Of two pages, index 0 gets common_next and no Back, index 1 gets common_done and Finish.
        // That is what keeps guideIndex in range, as Turn doesn't check it.
        var isLast = index == deviceCalibrateItemForGuide.Count - 1;
        return new(item == DeviceCalibrateItem.Gyr, link, HeldController.ModelOf(player),
            isLast ? "common_done" : "common_next", isLast ? Finish : () => Turn(1))
        {
            Height = HeightUnits, IsOptional = true, HasPreview = true, AsksForMiddle = true, IsVisible = index == 0,
            Back = index == 0 ? null : () => Turn(-1),
        };
    }

    private void Turn(int pages)
    {
        guideIndex += pages;
        for (var i = 0; i < panels.Length; i++) panels[i].IsVisible = i == guideIndex;
    }

    private void Finish()
    {
        GameObject.Destroy();
        // A mouse or a lost link ends the guide too, but with isForGood false.
        if (guide) GameMgr.ins?.FinishDeviceCalibrateGuide(isForGood: link is { IsLinked: true, IsMouse: false });
    }
}
