using Fletchwise.App.Catalogues;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Accounts;

/// <summary>
/// Whoever has chosen no name is called what the language calls a player. With an account he has a name and a face by its
/// number, so that friends can tell each other apart.
/// </summary>
internal static class GivenName
{
    private const int FirstFace = RoleMgr.roleCount + 1, Male = 1, Female = 2;

    // Of each face that is given, the role whose name suits it. Neighbours differ.
    private const string RolesOfFaces = "123456132654135436523563";

    public static void FollowLanguage()
    {
        Renew();
        TextAutoLanguage2.OnLanguageChanged += _ => Renew();
    }

    /// <returns>false: he has a name, or has this one already</returns>
    public static bool GoesTo(UserInfo user)
    {
        var store = Stage.Current.Store;
        var key = user.id == 0 ? "GivenName" : CommonConfig.KeyAtServer($"GivenNameOf{user.id}");
        var roleKey = CommonConfig.KeyAtServer($"GivenRoleOf{user.id}");
        var nobody = TextAutoLanguage2.GetTextByKey("Player_Name");
        var isNameless = user.nickname is "" or UserInfo.NameAtFirst || user.nickname == nobody;
        var face = user.avatarID > 0 ? user.avatarID : FirstFace + Math.Abs(user.id % RolesOfFaces.Length);
        // Whoever chooses another face later is called as before.
        var role = isNameless ? RoleOf(face) : store.Whole(roleKey, RoleOf(face));
        var name = user.id == 0 ? nobody : RoleMgr.NameOf(role);
        if (!isNameless && user.nickname != name && user.nickname != store.Text(key)) return false;

        var isWhole = user.id == 0 || (!isNameless && store.Has(roleKey));
        if (isWhole && user.nickname == name) return false;

        if (!isWhole)
        {
            if (isNameless && user.avatarID == 0) user.avatarID = face;
            // An earlier version has given names without signs.
            if (isNameless || store.Has(key)) user.gender = role is 3 or 5 ? Female : Male;
            store.Set(roleKey, role);
        }

        user.nickname = name;
        store.Set(key, name);
        return true;
    }

    private static int RoleOf(int face)
        => RoleMgr.IsRoleAvatar(face) ? face : RolesOfFaces[(face - FirstFace) % RolesOfFaces.Length] - '0';

    private static void Renew()
    {
        var user = LoginMgr.myUserInfo;
        if (!GoesTo(user)) return;
        if (user.id != 0) user.Save();
        LoginMgr.TellChange();
    }
}
