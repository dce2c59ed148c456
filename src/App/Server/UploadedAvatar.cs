namespace Fletchwise.App.Server;

public sealed class UploadedAvatar
{
    /// <summary>Less than 0, as of every picture that a player brought.</summary>
    public int avatarID;

    public string avatarUrl = "";
}
