/*
 * Asks before signing out; on agreement it signs the player out first and then deletes the Apple
 * key, if there is an AppleLoginHelper.
 */
using Fletchwise.App.Server;
using Fletchwise.Menus.Account.Outside;
using Fletchwise.Menus.Dialogs;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>Asks whether the player wants to leave his account.</summary>
internal static class ModalConfirmSignOut
{
    public static void Show()
    {
        var question = ModalView.Show();
        (question.textKey, question.onAgreeTextKey) = ("me_sign-out-question", "me_sign-out");
        question.onAgree = static () =>
        {
            UserPlayer.SignOut();
            AppleLoginHelper.ins?.DeleteAppleKey();
        };
    }
}
