namespace Fletchwise.App.Server;

/// <summary>A login through a service that knows the player already.</summary>
public sealed class OutsideLogin
{
    public string token = "";

    /// <summary>The account is new, and wants a phone number before it is used.</summary>
    public bool needBindPhone;
}
