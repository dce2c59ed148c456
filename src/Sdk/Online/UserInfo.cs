namespace ArclumeSDK;

public sealed class UserInfo
{
    public string nickname = "", avatarUrl = "";
    public int gender;
}
