using Fletchwise.App.Server;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>Has the player's account deleted, and tells how that goes.</summary>
internal sealed class AccountDeleting : Popup, MenuBackInterface
{
    private const float ReadingSeconds = 2;

    private readonly Strong text = new() { Name = "Text", Key = "me_delete-account-c4" };

    // It can't be called back.
    bool MenuBackInterface.OnMenuBack() => false;

    protected override Dialog Build() => new() { Children = [text] };

    protected override void OnStarted() => Start(Delete());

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
