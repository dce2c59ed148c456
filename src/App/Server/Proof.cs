namespace Fletchwise.App.Server;

/// <summary>That a phone number or an e-mail address is the player's: for ten minutes, for whatever asks for it.</summary>
public sealed class Proof
{
    /// <summary>Empty: it is about an e-mail address.</summary>
    public string phone = "";

    /// <summary>Empty: it is about a phone number.</summary>
    public string email = "";

    public long timestamp;
    public string sign = "";
}
