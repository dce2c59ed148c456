/*
 * Asks by nickname whether a friend should be removed, and runs OnConfirm only on yes. Show
 * returns the open question at once, and the caller sets OnConfirm on it afterwards.
 */
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Social;

/// <summary>Asks whether a friend is to be one no more.</summary>
public sealed class ModalConfirmDeleteFriend : Modal
{
    /// <summary>null: nothing follows</summary>
    public Action? OnConfirm { get; set; }

    public static ModalConfirmDeleteFriend Show(string nickname)
    {
        var question = Show<ModalConfirmDeleteFriend>();
        (question.textKey, question.textFormatArgs) = ("friend_delete", [nickname]);
        return question;
    }

    /// <summary>
    /// Reads OnConfirm at the click, which is why it may be set after Show.
    /// </summary>
    public void OnCLick_Yes() => Answer(OnConfirm);

    public void OnCLick_No() => Answer(null);

    protected override Element[] BuildAnswers() =>
    [
        new Button { Name = "BtnNo", Key = "common_no", Clicked = OnCLick_No },
        new DangerButton { Name = "BtnYes", Key = "friend_remove", Clicked = OnCLick_Yes },
    ];
}
