using Fletchwise.App.Server;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Account.Outside;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;
using Fletchwise.Ui.Widgets.Jigsaw;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>Has the player's account deleted, and tells how that goes.</summary>
internal sealed class AccountDeleting : Popup
{
    private const float ReadingSeconds = 2;

    private readonly Strong text = new() { Name = "Text", Key = "me_delete-account-c4" };

    /// <summary>Begins after a question and a puzzle: nothing of the account can be brought back.</summary>
    /// <param name="asker">the screen that they stand over</param>
    public static void Ask(Component asker)
    {
        var question = ModalView.Show();
        (question.textKey, question.onRejectTextKey, question.onAgreeTextKey, question.isDanger)
            = ("me_delete-account-c1", "me_delete-account-c2", "me_delete-account-c3", true);
        question.onAgree = () => new ValidateJigsawView { onComplete = () => Begin(asker) }.Open(asker);
    }

    // It can't be called back.
    protected override bool IsFree => false;

    protected override Dialog Build() => new() { Children = [text] };

    protected override void OnStarted() => Start(Delete());

    private static void Begin(Component asker)
    {
        // Whoever came by another service's account has to be known there, too.
        if (AppleLoginHelper.ins is { } helper && helper.HasAppleKey())
            helper.SignInWithAppleButtonPressedDelete(() => new AccountDeleting().Open(asker), static () => { });
        else new AccountDeleting().Open(asker);
    }

    private IEnumerator<Wait> Delete()
    {
        bool? isDone = null;
        UserComp.Instance.deleteAccount(answer => isDone = answer);
        // Over a line that broke no answer comes.
        yield return Wait.For(() => isDone is not null || UserPlayer.ins is not { loginAuthed: true });

        (text.Key, text.Tone) = isDone == true ? ("me_delete-account-c5", Tone.Green) : ("me_delete-account-c6", Tone.Red);
        yield return Wait.RealSeconds(ReadingSeconds);
        if (isDone == true) UserPlayer.SignOut();
        else Close();
    }
}
