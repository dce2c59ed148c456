namespace ArclumeSDK;

/// <summary>What a player may say of himself. null: he has not</summary>
public sealed class UserInfoExtended
{
    public string? avatarUrl, nickname;
    public int gender;
    public string? birthday, country, state, city;
}
