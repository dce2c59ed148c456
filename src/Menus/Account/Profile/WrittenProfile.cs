using Fletchwise.App.Accounts;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>What a player has written about himself, before it becomes his record.</summary>
internal sealed record WrittenProfile(string Nickname, int Gender, string Birthday, string Country, string State, string City)
{
    public static WrittenProfile Of(UserInfo user)
        => new(user.nickname, user.gender, user.birthday, user.country, user.state, user.city);

    public void GiveTo(UserInfo user)
    {
        (user.nickname, user.gender, user.birthday) = (Nickname, Gender, Birthday);
        (user.country, user.state, user.city) = (Country, State, City);
    }
}
