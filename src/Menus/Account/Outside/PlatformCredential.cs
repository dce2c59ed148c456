namespace Fletchwise.Menus.Account.Outside;

/// <summary>What a platform tells of its user.</summary>
/// <param name="User">his number there</param>
/// <param name="Email">null: he keeps it to himself</param>
/// <param name="FullName">null: he keeps it to himself</param>
/// <param name="IdentityToken">null: he signed in with a password, not as a user of the platform</param>
/// <param name="AuthorizationCode">null: none came</param>
public sealed record PlatformCredential(
    string User, string? Email, string? FullName, byte[]? IdentityToken, byte[]? AuthorizationCode);
