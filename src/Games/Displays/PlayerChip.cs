/*
 * Shows the player as a clickable card: avatar, nickname, a sign for the gender and the names of
 * the equipment. Build only arranges controls that are created with the object, and the Render
 * methods fill those same controls from LoginMgr, GlobalData and DeviceMgr. Nothing here listens
 * for changes, so the caller has to call the matching Render method again after one.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>Who plays, and with what.</summary>
public sealed class PlayerChip : Section
{
    private const int Female = 2;
    private const float NameUnits = 186; // more would run under the choice of bow and gun
    private const string TextOfBow = "200000";

    private readonly Face avatar = new() { Name = "Avatar", Size = 56 };
    private readonly Strong nickname = new() { Name = "Nickname", Wraps = false, MostWidth = NameUnits };
    /// <summary>
    /// RenderNameOrGender picks these by index, so the male sign has to stay first and the female
    /// one second.
    /// </summary>
    private readonly Symbol[] genders = [Sign(Icons.Male, Tone.Blue), Sign(Icons.Female, Tone.Red)];
    private readonly Caption bow = new() { Name = "ShowBow", Key = TextOfBow, Tone = Tone.Soft, Wraps = false };
    private readonly Caption arrow = new() { Name = "ShowArrow", Tone = Tone.Soft, Wraps = false };

    /// <summary>Tells more about the player, or the equipment.</summary>
    public required Action Clicked { get; init; }

    public void RenderNameOrGender()
    {
        nickname.Text = LoginMgr.myUserInfo.nickname;
        // A gender other than 2 shows the male sign, so one of the two signs is visible after each
        // call.
        genders[0].IsVisible = LoginMgr.myUserInfo.gender != Female;
        genders[1].IsVisible = LoginMgr.myUserInfo.gender == Female;
    }

    public void RenderMyAvatarSprite() => avatar.Showing(LoginMgr.myUserInfo.avatarID);

    public void RenderDeviceNames()
    {
        var isGun = GlobalData.IsGun;
        bow.Key = isGun ? "player_gun" : TextOfBow;
        // The arrow has a name only if the equipment has one with a config; the visibility below
        // therefore tests the key for null as well. A gun hides the arrow even when a key is set.
        if (DeviceMgr.ins.GetCurrentFletchwiseInfo().Arrow?.config is { } config) arrow.Key = $"{config.name}";
        // Only Chinese is short enough for both.
        arrow.IsVisible = arrow.Key is not null && !isGun && TextAutoLanguage2.GetLanguage() == LanguageEnum.Chinese;
    }

    protected override Element Build()
    {
        var names = new Column
        {
            Spacing = -2, Align = Alignment.MiddleLeft,
            Children =
            [
                new Row { Name = "Name", Spacing = 8, Children = [nickname, .. genders] },
                new Row { Name = "Devices", Spacing = 10, Children = [bow, arrow] },
            ],
        };
        return new CardButton
        {
            Radius = 36, Padding = new Edges(8, 8, 28, 8), Clicked = Clicked,
            Children = [new Row { Spacing = 14, Children = [avatar, names] }],
        };
    }

    private static Symbol Sign(Icon icon, Tone tone) => new() { Icon = icon, Size = 20, Tone = tone };
}
