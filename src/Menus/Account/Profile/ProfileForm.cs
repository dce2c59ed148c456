/*
 * Holds the fields of a player's profile for the screens that embed it. Name, gender, region and
 * birthday go through Edit into the record written, and the screen is told by Edited and decides
 * when to store them. Face, phone and e-mail skip that: they go into LoginMgr.myUserInfo at once,
 * and Changed is called. A screen calls Show to fill the form and reads Written to get the result.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Kd.Picker;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>
/// All that a player tells others of himself. What he writes counts once the screen keeps it; a face, a phone and an e-mail
/// address count at once.
/// </summary>
internal sealed class ProfileForm : Section
{
    /// <summary>
    /// The record counts genders from 1, the options from 0: female is 2 in the record and entry 1
    /// on the screen.
    /// </summary>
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
    private readonly Button region = new() { Name = "Region", Icon = Icons.Place, IsVisible = !CommonConfig.StandaloneMode };
    private readonly Button birthday = new() { Name = "Birthday", Icon = Icons.Calendar };
    /// <summary>
    /// Needs more than the e-mail does: binding must be allowed, and the server must be the one
    /// with index 0.
    /// </summary>
    private readonly Button phone = new()
    {
        Name = "Mobile", Icon = Icons.Phone, IsVisible = CanBind && CommonConfig.serverIndex == 0,
    };
    private readonly Button email = new() { Name = "Email", Icon = Icons.Mail, IsVisible = CanBind };

    /// <summary>
    /// Its nickname is the last one that was shown or finished; what is being typed is in the text
    /// field.
    /// </summary>
    private WrittenProfile written = WrittenProfile.Of(User);

    /// <summary>The player has written something else than before.</summary>
    public required Action Edited { get; init; }

    /// <summary>His record is another one than before.</summary>
    public required Action Changed { get; init; }

    /// <summary>
    /// Takes the name from the field itself, so that a save in the middle of typing doesn't lose
    /// it.
    /// </summary>
    public WrittenProfile Written => written with { Nickname = nickname.Text.Trim() };

    private static bool CanBind => !CommonConfig.StandaloneMode && !CommonConfig.banBindRelateAccount;

    private static UserInfo User => LoginMgr.myUserInfo;

    /// <summary>The home screen has his name and his face, too.</summary>
    public static void ShowAtHome()
    {
        // Without a living home screen there is nothing to draw.
        if (HomeView.ins.Alive() is not { } home) return;
        home.RenderNameOrGender();
        home.RenderMyAvatarSprite();
    }

    /// <summary>In place of what is written here.</summary>
    public void Show(UserInfo user)
    {
        // A gender other than 2 becomes 1, so that one of the two options is chosen: a record with
        // 0 shows entry 0, male.
        written = WrittenProfile.Of(user) with { Gender = user.gender == Female ? Female : 1 };
        // After a break of the line the server tells anew who he is: what he is writing stays.
        if (!nickname.IsFocused) nickname.SetWithoutNotify(user.nickname);
        gender.SetWithoutNotify(written.Gender - 1);
        ShowWritten();
        ShowRecord();
    }

    /// <summary>What counts at once.</summary>
    public void ShowRecord()
    {
        // Reads the signed-in user, not the one given to Show, since it is also called alone after
        // a face or an address has changed.
        RoleMgr.SetAvatarToFace(avatar, User.avatarID, User.avatarUrl);
        Write(phone, User.phone, "me_bind-phone");
        Write(email, User.email, "register_bind-email");
    }

    protected override Element Build()
    {
        nickname.Ended = name =>
        {
            // Leaving the field without a real change is no edit: "Ann " after "Ann" is trimmed to
            // the same name and doesn't call Edited.
            if (name.Trim() != written.Nickname) Edit(written with { Nickname = name.Trim() });
        };
        gender.Changed = chosen => Edit(written with { Gender = chosen + 1 });
        // The codes come in the order country, state, city.
        region.Clicked = () => GPSTool.GetAddress(this,
            codes => Edit(written with { Country = codes[0], State = codes[1], City = codes[2] }));
        birthday.Clicked = () => new DatePickerGroupNew(written.Birthday)
        {
            onEnter = picker => Edit(written with { Birthday = picker.GetSelectDateStr() }),
        }.Open(this);
        // The lambda tells Bind which field of the local record takes the proven account.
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
        // An empty value shows the text of a key that invites the player to fill it in; anything
        // else is shown as it is.
        if (value == "") button.Key = keyOfNothing;
        else button.Text = value;
    }

    /// <summary>
    /// The new record has to be in place before Edited is called, because the screen may read
    /// Written in there. BoxUserSettings does so: it stores the profile at once, or calls Show to
    /// put the old name back if the new one is empty.
    /// </summary>
    private void Edit(WrittenProfile next)
    {
        written = next;
        ShowWritten();
        Edited();
    }

    private void ShowWritten()
    {
        Write(region, GPSTool.NameOf(written.Country, written.State, written.City), "picker_region");
        Write(birthday, written.Birthday, "me_birthday");
    }

    private void ChooseAvatar() => new AvatarPicker
    {
        Chosen = id =>
        {
            // Goes straight into the user's record and not through written, so a chosen face is
            // saved even if the rest of the form is discarded.
            User.avatarID = id;
            User.Save();
            Refresh();
        },
    }.Open(this);

    private void Refresh()
    {
        ShowRecord();
        Changed();
    }

    private void Bind(
        RelateValidateView dialog,
        Func<string, long, string, Action<RequestResult>, IEnumerator<Wait>> save, Action<UserInfo, string> keep)
    {
        // The server has kept it by then.
        dialog.Bind(save, account =>
        {
            // Reached when the server answered with code 0; a refusal leaves the dialog open and
            // the local record as it was.
            keep(User, account);
            Refresh();
        });
        // Opened last, so that the dialog knows what to do with a proof before the player can
        // submit one.
        dialog.Open(this);
    }
}
