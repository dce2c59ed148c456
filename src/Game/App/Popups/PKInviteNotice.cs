/*
 * Slides an invitation in, waits, and destroys itself unless a button comes first. Both buttons go
 * through Answer, which marks the notice as answered; OnDestroyed reports an end without that
 * mark. The caller fills in picture, name, tip and events after adding the component.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Catalogues;
using Fletchwise.Game.App.Sound;
using Fletchwise.Game.App.Texts;

namespace Fletchwise.Game.App.Popups;

/// <summary>Another player asks for a match. Exactly one of its events comes.</summary>
public sealed class PKInviteNotice : Component
{
    private const float SlideSeconds = 0.6f;
    private const float PatienceSeconds = 10;
    private const int JapaneseTipSize = 17;

    private bool hasDoneDestroy;

    public Action? eventOnAgree;
    public Action? eventOnReject;

    /// <summary>Nobody answered in time, or the scene ended.</summary>
    public Action? eventOnAutoDestroy;

    private GameObject Item => GameObject.NeedChild("Item");

    public void SetAvatarSprite(int avatarID, string avatarUrl)
        => RoleMgr.SetAvatarToImage(Item.NeedChild("Avatar/Sprite").Need<Image>(), avatarID, avatarUrl);

    public void SetNameText(string text) => Item.NeedChild("Name").Need<Text>().Content = text;

    public void SetTipText(string text)
    {
        var tip = Item.NeedChild("Tip").Need<Text>();
        tip.Content = text;
        if (TextAutoLanguage2.GetLanguage() == LanguageEnum.Japan) tip.FontSize = JapaneseTipSize;
    }

    protected override void OnCreated()
    {
        // The event is read at the click, not here, so a handler attached after creation still
        // counts.
        Item.NeedChild("BtnYes").Need<Button>().Clicked += () => Answer(eventOnAgree);
        Item.NeedChild("BtnNo").Need<Button>().Clicked += () => Answer(eventOnReject);

        // With the template's width of 616 it moves from x -616 to 0. Unscaled time lets it run
        // out even while the game is paused.
        var rect = (RectTransform)Item.Transform;
        Stage.Tweens.Storyboard()
            .Next(rect.SlideTo(rect.AnchoredPosition + Vector2.UnitX * rect.Width, SlideSeconds))
            .Wait(PatienceSeconds)
            .Next(() => GameObject.Destroy())
            .Unscaled().On(this);
    }

    protected override void OnDestroyed()
    {
        if (!hasDoneDestroy) eventOnAutoDestroy?.Invoke();
    }

    /// <summary>
    /// The mark must be set before Destroy, or OnDestroyed could report an unanswered end as well.
    /// </summary>
    private void Answer(Action? answer)
    {
        AudioMgr.ins.PlayBtn();
        hasDoneDestroy = true;
        GameObject.Destroy();
        answer?.Invoke();
    }
}
