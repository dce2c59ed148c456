namespace ArclumeSDK;

/// <summary>null: not told</summary>
public sealed class UserInfoExtended
{
    public string? avatarUrl, nickname;
    public int gender;
    public string? birthday, country, state, city;
}
