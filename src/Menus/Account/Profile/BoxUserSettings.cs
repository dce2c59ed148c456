using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Kd.Picker;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>What the player tells others of himself. Each change is kept at once.</summary>
public sealed class BoxUserSettings : Section
{
    private const int Female = 2, LongestName = 20;

    private readonly Face avatar = new() { Name = "Avatar", Size = 132 };
    private readonly TextField nickname = new()
    {
        Name = "Nickname", HintKey = "register_nickname", Icon = Icons.User, Limit = LongestName,
    };
    private readonly Options gender = new()
    {
        Name = "Gender", Height = FormRows.FieldUnits,
        Entries = [new("register_male") { Icon = Icons.Male }, new("register_female") { Icon = Icons.Female }],
    };
    private readonly Button region = new() { Name = "Region", Icon = Icons.Place };
    private readonly Button birthday = new() { Name = "Birthday", Icon = Icons.Calendar };
    private readonly Button phone = new() { Name = "Mobile", Icon = Icons.Phone, IsVisible = CommonConfig.serverIndex == 0 };
    private readonly Button email = new() { Name = "Email", Icon = Icons.Mail };

    /// <summary>The player is another one than before.</summary>
    public required Action Changed { get; init; }

    private static UserInfo User => LoginMgr.myUserInfo;

    public void RenderInfo()
    {
        RoleMgr.SetAvatarToFace(avatar, User.avatarID, User.avatarUrl);
        // After a break of the line the server tells anew who he is: what he is writing stays.
        if (!nickname.IsFocused) nickname.SetWithoutNotify(User.nickname);
        gender.SetWithoutNotify(User.gender == Female ? 1 : 0);
        Write(region, GPSTool.NameOf(User.country, User.state, User.city), "picker_region");
        Write(birthday, User.birthday, "me_birthday");
        Write(phone, User.phone, "me_bind-phone");
        Write(email, User.email, "register_bind-email");
    }

    protected override Element Build()
    {
        nickname.Ended = Rename;
        gender.Changed = chosen => Change(user => user.gender = chosen + 1);
        region.Clicked = () => GPSTool.Settle(this, Refresh);
        birthday.Clicked = () => new DatePickerGroupNew(User.birthday)
        {
            onEnter = picker => Change(user => user.birthday = picker.GetSelectDateStr()),
        }.Open(this);
        phone.Clicked = () => Bind(RelateValidateView.InitForPhone2(), UserController.Instance.SavePhone,
            static (user, number) => user.phone = number);
        email.Clicked = () => Bind(RelateValidateView.InitForEmail2(), UserController.Instance.SaveEmail,
            static (user, address) => user.email = address);
        return new Card
        {
            Children =
            [
                new Row
                {
                    Spacing = 40, Align = Alignment.UpperLeft,
                    Children =
                    [
                        new Column
                        {
                            Name = "Face", Align = Alignment.UpperCenter,
                            Children = [avatar, new Button { Name = "BtnAvatar", Key = "me_avatar", Clicked = ChooseAvatar }],
                        },
                        new Column
                        {
                            Name = "inputs", Share = 1,
                            Children =
                            [
                                FormRows.Pair(nickname, gender), FormRows.Pair(region, birthday), FormRows.Pair(email, phone),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static void Write(Button button, string value, string keyOfNothing)
    {
        if (value == "") button.Key = keyOfNothing;
        else button.Text = value;
    }

    private void Rename(string text)
    {
        var name = text.Trim();
        if (name == User.nickname) return;
        if (name != "") Change(user => user.nickname = name);
        else
        {
            Complaints.Tell("昵称不能为空");
            RenderInfo();
        }
    }

    private void ChooseAvatar()
        => new AvatarPicker { Chosen = id => Change(user => user.avatarID = id) }.Open(this);

    private void Change(Action<UserInfo> change)
    {
        change(User);
        User.Save();
        Refresh();
    }

    private void Refresh()
    {
        RenderInfo();
        Changed();
    }

    private void Bind(
        RelateValidateView dialog,
        Func<string, long, string, Action<RequestResult>, IEnumerator<Wait>> save, Action<UserInfo, string> keep)
    {
        // The server has kept it by then.
        dialog.Bind(save, account =>
        {
            keep(User, account);
            Refresh();
        });
        dialog.Open(this);
    }
}
