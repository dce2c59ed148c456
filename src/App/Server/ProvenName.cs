namespace Fletchwise.App.Server;

/// <summary>An account of the player's, with the proof that lets him set a new password for it.</summary>
public sealed class ProvenName
{
    public string username = "";
    public long timestamp;
    public string sign = "";
}
