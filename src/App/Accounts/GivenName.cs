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
        var nobody = TextAutoLanguage2.GetTextByKey("Player_Name");
        var face = Math.Abs(user.id % RolesOfFaces.Length);
        var role = RolesOfFaces[face] - '0';
        var name = user.id == 0 ? nobody : RoleMgr.NameOf(role);
        var isNamed = user.nickname is not ("" or UserInfo.NameAtFirst) && user.nickname != nobody
            && user.nickname != store.Text(key);
        if (isNamed || user.nickname == name) return false;

        // Only with his first name: later he may have chosen the face 0.
        if (user.id != 0 && user.avatarID == 0 && !store.Has(key))
            (user.avatarID, user.gender) = (FirstFace + face, role is 3 or 5 ? Female : Male);
        user.nickname = name;
        store.Set(key, name);
        return true;
    }

    private static void Renew()
    {
        var user = LoginMgr.myUserInfo;
        if (!GoesTo(user)) return;
        if (user.id != 0) user.Save();
        LoginMgr.TellChange();
    }
}
