/*
 * Lets the player edit his profile in a ProfileForm and writes it to his record when he saves.
 * Save and the question that Back asks both end in Keep, which checks the name, stores the record
 * and fills the form again. The field shown remembers the form as it was last filled, so that
 * ShowUser can tell whether a change of user may overwrite it.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>What the player tells others of himself, as a form: it counts once he saves it.</summary>
[Template("Prefabs/Views/Home/MeView")]
public sealed class MeView : ViewBase
{
    /// <summary>
    /// Holds back the save button alone; agreeing to the question in Back goes around it.
    /// </summary>
    private readonly Throttler throttlerSave = new(3000);
    private readonly ProfileForm form = new() { Name = "Form", Edited = static () => { }, Changed = ProfileForm.ShowAtHome };
    private readonly Strong number = new() { Name = "UserId", Key = "friend_own-number", Arguments = [User.id], Share = 1 };
    private WrittenProfile? shown; // null: nothing yet
    private ModalView? question; // null: nobody was asked yet

    private static UserInfo User => LoginMgr.myUserInfo;

    public void Save() => Keep(throttlerSave.LetsThrough);

    /// <summary>What is not saved yet is asked about first.</summary>
    public void Back()
    {
        // A second press while the question is open must not open another one.
        if (question.Exists()) return;
        // Both are records and compare by value, so a change that was undone by hand counts as
        // none.
        if (form.Written == WrittenProfile.Of(User))
        {
            Leave();
            return;
        }

        question = ModalView.Show();
        question.textKey = "me_askSave";
        question.onReject = Leave;
        question.onAgree = () =>
        {
            // An empty name makes Keep return false, and the view stays open for another try.
            if (Keep(static () => true)) Leave();
        };
    }

    protected override Element Build() => new Page
    {
        Key = "me_profile", Back = Back, Tools = [new PrimaryButton { Name = "BtnSave", Key = "common_save", Clicked = Save }],
        Content = new Column
        {
            Children =
            [
                form,
                new Row
                {
                    IsVisible = !CommonConfig.StandaloneMode,
                    Children =
                    [
                        number,
                        new QuietButton
                        {
                            Name = "BtnDeleteAccount", Key = "me_delete-account", Clicked = () => AccountDeleting.Ask(this),
                        },
                    ],
                },
            ],
        },
    };

    protected override void OnStarted()
    {
        Show();
        LoginMgr.UserChanged += ShowUser;
    }

    /// <summary>
    /// The event belongs to LoginMgr and would go on calling a destroyed view.
    /// </summary>
    protected override void OnDestroyed() => LoginMgr.UserChanged -= ShowUser;

    private static void Leave() => ViewMgr.Instance.DestroyView<MeView>();

    private void Show()
    {
        form.Show(User);
        // Read back from the form, not from the user, because the form trims the name and turns a
        // gender other than 2 into 1. Compared with the raw record, an untouched form could look
        // edited.
        shown = form.Written;
        number.Arguments = [User.id];
    }

    /// <summary>The server told anew who he is: what he has written meanwhile stays.</summary>
    private void ShowUser()
    {
        // With unsaved writing, the face, phone and e-mail alone are drawn anew.
        if (form.Written == shown) Show();
        else form.ShowRecord();
    }

    /// <returns>false: it was refused, and the player was told why</returns>
    private bool Keep(Func<bool> mayPass)
    {
        // Comes before mayPass, so a press with an empty name never reaches the throttler.
        if (form.Written.Nickname == "")
        {
            Complaints.Tell("昵称不能为空");
            return false;
        }

        if (!mayPass()) return false;
        form.Written.GiveTo(User);
        // When Save returns false the player gets another message, but Keep still returns true,
        // and Back leaves.
        Complaints.Tell(User.Save() ? "保存成功" : "me_kept-here");
        Show();
        ProfileForm.ShowAtHome();
        return true;
    }
}
