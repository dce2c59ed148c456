namespace ArclumeSDK;

/// <param name="userInfo">null: it was not told</param>
public sealed record GetUserInfoResult(bool success, string? message, UserInfo? userInfo = null);
