namespace ArclumeSDK;

public sealed record LoginResult(bool success, string? message);
