using Fletchwise.App.Accounts;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>What the player tells others of himself. Each change is kept at once.</summary>
public sealed class BoxUserSettings : Section
{
    private readonly ProfileForm form;

    public BoxUserSettings() => form = new ProfileForm { Edited = Keep, Changed = () => Changed?.Invoke() };

    /// <summary>The player is another one than before.</summary>
    public required Action Changed { get; init; }

    public void RenderInfo() => form.Show(LoginMgr.myUserInfo);

    protected override Element Build() => form;

    private void Keep()
    {
        if (form.Written.Nickname == "") Complaints.Tell("昵称不能为空");
        else
        {
            form.Written.GiveTo(LoginMgr.myUserInfo);
            LoginMgr.myUserInfo.Save();
        }

        RenderInfo();
        Changed();
    }
}
