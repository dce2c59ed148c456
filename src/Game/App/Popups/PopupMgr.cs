/*
 * Shows short messages by copying templates, and removes them by time or click. Tips and banners
 * share one root, and each kind empties its own group before a new copy goes in. The background
 * tip and the match invitation are made apart from that root: the first persists, the second runs
 * its own course in PKInviteNotice.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game.App.Texts;

namespace Fletchwise.Game.App.Popups;

/// <summary>Short messages over everything else.</summary>
public sealed class PopupMgr : Component
{
    private const float TipSeconds = 4;
    private const float FoldSeconds = 0.3f;
    private const float BannerSeconds = 5;
    private const float SlideSeconds = 0.6f;
    private const float BackgroundTipSeconds = 3;
    private const int JapaneseBackgroundTipSize = 40;

    // Longer sentences go on in a second line.
    private const float WidestText = 880;

    private static readonly OnDemand<PopupMgr> Made = new(isPersistent: false);

    private GameObject? root;

    public static PopupMgr ins => Made.Value;

    /// <summary>
    /// Made at first use, which may also be a call that only clears, and hung below this object.
    /// </summary>
    private GameObject Root => root ??= Stage.Templates.Make("Prefabs/Popups/PopupRoot", Transform);

    /// <summary>In place of the tip before. Stands still with the game; a click ends it at once.</summary>
    public void ShowTip(string text)
    {
        ClearAllTip();
        var tip = Copy("TipGroup", text);
        tip.Need<Button>().Clicked += () => Fold(tip);
        Stage.Tweens.After(TipSeconds, () => Fold(tip)).On(tip);
    }

    /// <summary>In place of the banner before. Comes and goes also while the game stands still.</summary>
    public GameObject ShowTipTop(string text)
    {
        ClearAllTipTop();
        var banner = Copy("TipGroupTop", text);
        var rect = (RectTransform)banner.Transform;
        // Copy has already rebuilt the layout, so Height is that of the fitted banner: one 112
        // high starts 112 above its place. Slide, wait and slide back take 0.6 + 5 + 0.6 = 6.2
        // seconds.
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
        // Made without a parent, since it has to outlive this manager, which does not persist.
        // ClearAllTip does not reach it.
        var popup = Stage.Templates.Make("Prefabs/Popups/PopupCanvas");
        var tip = popup.NeedChild("Tip").GetBelow<Text>()!;
        tip.Content = text;
        if (TextAutoLanguage2.GetLanguage() == LanguageEnum.Japan) tip.FontSize = JapaneseBackgroundTipSize;
        popup.Persist();
        popup.Destroy(BackgroundTipSeconds);
    }

    /// <param name="cbAutoCancel">the player did not answer</param>
    public void ShowPKInviteNotice(int avatarID, string avatarUrl, string nickname, string tip, Action cbYes, Action cbNo, Action cbAutoCancel)
    {
        var notice = Stage.Templates.Make("Prefabs/Popups/PKInviteNotice").Add<PKInviteNotice>();
        notice.SetAvatarSprite(avatarID, avatarUrl);
        notice.SetNameText(nickname);
        notice.SetTipText(tip);
        notice.eventOnAgree += cbYes;
        notice.eventOnReject += cbNo;
        notice.eventOnAutoDestroy += cbAutoCancel;
    }

    public void ClearAllTip() => Clear("TipGroup");

    public void ClearAllTipTop() => Clear("TipGroupTop");

    /// <summary>
    /// Copies the switched-off "Tip" of the group, which stays as the pattern for later messages.
    /// </summary>
    private GameObject Copy(string group, string text)
    {
        var holder = Root.NeedChild(group);
        var tip = holder.NeedChild("Tip").Copy(holder.Transform);
        var words = tip.NeedChild("Text").Need<Text>();
        words.Content = text;
        // A text 600 wide keeps its 600; one of 1200 gets 880 and wraps.
        words.Need<LayoutElement>().PreferredWidth = MathF.Min(words.PreferredWidth, WidestText);
        tip.IsSwitchedOn = true;
        // Callers read the size right away, so the layout can't wait.
        Stage.Canvases.Rebuild();
        return tip;
    }

    private void Clear(string group)
    {
        // Only copies go, known by the ending of their names; the pattern must stay. The array
        // keeps the loop apart from changes to the children.
        foreach (var tip in Root.NeedChild(group).Transform.Children.ToArray())
            if (tip.GameObject.Name.EndsWith("(Clone)", StringComparison.Ordinal))
                tip.GameObject.Destroy();
    }

    private static void Fold(GameObject tip)
    {
        // No further click may land while the tip folds flat.
        tip.Need<CanvasGroup>().TakesHits = false;
        tip.Transform.ScaleTo(new Vector3(1, 0, 1), FoldSeconds).Then(() => tip.Destroy());
    }
}
