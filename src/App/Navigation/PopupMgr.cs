using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>Short messages over everything else.</summary>
public sealed class PopupMgr : Component
{
    private const float TipSeconds = 4;
    private const float FoldSeconds = 0.3f;
    private const float BannerSeconds = 5;
    private const float SlideSeconds = 0.6f;
    private const float BackgroundTipSeconds = 3;
    private const int SortOrder = 1000;

    private const float GapUnits = 12;

    // Above the bar at the foot of the home screen.
    private static readonly Place AtTheFoot = Place.At(Alignment.LowerCenter, new Edges(0, 144, 0, 0));

    private static readonly OnDemand<PopupMgr> Made = new(isPersistent: false);

    private readonly Area tips = new() { Name = "TipGroup" };
    private readonly Area banners = new() { Name = "TipGroupTop" };
    private readonly Queue<string> waiting = new(); // tips that take nobody's place
    private GameObject? tip; // null: none came yet

    public static PopupMgr ins => Made.Value;

    /// <summary>Of the tips in this scene: where they cover nothing that the player may need next.</summary>
    public Place TipPlace { get; set; } = AtTheFoot;

    /// <summary>Where they are while no page lies over the scene, and how long their lines may be there. null: as ever</summary>
    public (Place Place, float LineUnits)? TipCorner { get; set; }

    /// <summary>In place of the tip before. Stands still with the game; a click ends it at once.</summary>
    public void ShowTip(string text)
    {
        ClearAllTip();
        var (place, lineUnits) = OpenPages.All.Count == 0 && TipCorner is { } corner ? corner : (TipPlace, Toast.LongLineUnits);
        tip = tips.Add(new Toast(lineUnits) { Name = "Tip", Text = text, Place = place });
        // It lies over buttons: a click is meant for them, too.
        tip.Add(new CanvasGroup { TakesHits = false });
        KeepOffButton(tip.Need<RectTransform>());
        Stage.Tweens.After(TipSeconds, Fold).On(tip);
    }

    /// <summary>After the tip that stands now: both are read.</summary>
    public void ShowTipNext(string text)
    {
        if (tip.Exists()) waiting.Enqueue(text);
        else ShowTip(text);
    }

    /// <summary>In place of the banner before. Comes and goes also while the game stands still.</summary>
    /// <param name="icon">null: it warns</param>
    public GameObject ShowTipTop(string text, Icon? icon = null)
    {
        ClearAllTipTop();
        // The gap to the edge of the screen belongs to it: so its own height takes it out of sight.
        var banner = banners.Add(new Column
        {
            Name = "Tip", Padding = new Edges(0, 0, 0, 28), Place = Place.At(Alignment.UpperCenter),
            Children = [new Banner { Text = text, Icon = icon ?? Icons.Warning }],
        });
        Stage.Canvases.Rebuild();

        var rect = banner.Need<RectTransform>();
        var (shown, hidden) = (rect.AnchoredPosition, rect.AnchoredPosition + Vector2.UnitY * rect.Height);
        rect.AnchoredPosition = hidden;
        Stage.Tweens.Storyboard()
            .Next(rect.SlideTo(shown, SlideSeconds))
            .Wait(BannerSeconds)
            .Next(rect.SlideTo(hidden, SlideSeconds))
            .Next(() => banner.Destroy())
            .Unscaled().On(banner);
        return banner;
    }

    /// <summary>Stays while the scene changes.</summary>
    public void ShowBGTip(string text)
    {
        var popup = Sheets.Make("BackgroundTip", new Toast { Text = text, Place = AtTheFoot }, Theme.Day, SortOrder + 1);
        popup.Persist();
        popup.Destroy(BackgroundTipSeconds);
    }

    /// <param name="cbAutoCancel">the player did not answer</param>
    public PKInviteNotice ShowPKInviteNotice(
        int avatarID, string avatarUrl, string nickname, string tip, Action cbYes, Action cbNo, Action cbAutoCancel)
    {
        var notice = new GameObject("PKInviteNotice").Add<PKInviteNotice>();
        notice.SetAvatarSprite(avatarID, avatarUrl);
        notice.SetNameText(nickname);
        notice.SetTipText(tip);
        notice.eventOnAgree += cbYes;
        notice.eventOnReject += cbNo;
        notice.eventOnAutoDestroy += cbAutoCancel;
        return notice;
    }

    public void ClearAllTip() => tips.Clear();

    public void ClearAllTipTop() => banners.Clear();

    protected override void OnCreated()
        => Sheets.Make("PopupRoot", new Area { Children = [tips, banners] }, Theme.Day, SortOrder).Transform.SetParent(Transform);

    protected override void OnFrame()
    {
        if (Stage.Input.WasPressed(MouseButton.Left) && tip.Alive()?.Need<RectTransform>().Contains(Stage.Input.Pointer) == true)
            Fold();
        if (waiting.Count > 0 && !tip.Exists()) ShowTip(waiting.Dequeue());
    }

    /// <summary>Whoever pressed a button wants to see what became of it.</summary>
    private void KeepOffButton(RectTransform shown)
    {
        if (Stage.Pointers.LastClicked is not { IsRunning: true } button || shown.Parent is not { } room) return;
        Stage.Canvases.Rebuild();
        var (own, taken) = (shown.BoundsIn(room), button.Rect.BoundsIn(room));
        var isClear = own.Min.X > taken.Max.X || own.Max.X < taken.Min.X || own.Min.Y > taken.Max.Y || own.Max.Y < taken.Min.Y;
        if (!isClear) shown.AnchoredPosition += new Vector2(0, taken.Max.Y + GapUnits - own.Min.Y);
    }

    private void Fold()
    {
        if (tip.Alive() is { } old) old.Transform.ScaleTo(new Vector3(1, 0, 1), FoldSeconds).Then(() => old.Destroy());
    }
}
