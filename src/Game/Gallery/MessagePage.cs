/*
 * Raises two tips and an invitation together over a plain backdrop. Build makes the canvas with
 * this component on it, and OnStarted sends the messages to the shared PopupMgr. The tips are not
 * children of this page, so destroying it does not reach them by itself and OnDestroyed clears
 * them there.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The short messages, all at once.</summary>
internal sealed class MessagePage : Component
{
    public static GameObject Build() => new("Messages", new RectTransform())
    {
        With = [new Canvas { SortOrder = -1 }, new MessagePage()],
        Children =
        [
            new GameObject("Backdrop", RectTransform.Filling())
            {
                With = [new Box { Color = "#CFE7EE", ColorBelow = "#E3ECD9" }],
            },
        ],
    };

    protected override void OnStarted()
    {
        var text = TextAutoLanguage2.GetTextByKey("tip_phone-menu-back_quit-app");
        PopupMgr.ins.ShowTip(text);
        PopupMgr.ins.ShowTipTop(text);
        // Two texts are joined with nothing in between, so any space must come from the texts. The
        // three answers are only logged.
        var invitation = TextAutoLanguage2.GetTextByKey("tip_pk_friend-invite-join")
            + TextAutoLanguage2.GetTextByKey("tip_pk_gametype_1");
        PopupMgr.ins.ShowPKInviteNotice(4, "", "Amara", invitation, () => Log.Info("yes"), () => Log.Info("no"),
            () => Log.Info("no answer"));
    }

    protected override void OnDestroyed()
    {
        PopupMgr.ins.ClearAllTip();
        PopupMgr.ins.ClearAllTipTop();
    }
}
