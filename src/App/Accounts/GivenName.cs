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
        if (!isNameless && user.nickname != store.Text(key)) return false;

        if (isNameless && user.id != 0)
        {
            var face = FirstFace + Math.Abs(user.id % RolesOfFaces.Length);
            if (user.avatarID == 0) user.avatarID = face;
            var role = RoleOf(user.avatarID > 0 ? user.avatarID : face);
            user.gender = role is 3 or 5 ? Female : Male;
            store.Set(roleKey, role);
        }

        // Earlier versions named players by their number alone: whoever is known by such a name keeps it.
        var name = user.id == 0 ? nobody : RoleMgr.NameOf(store.Whole(roleKey, (user.id % RoleMgr.roleCount) + 1));
        if (user.nickname == name) return false;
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
