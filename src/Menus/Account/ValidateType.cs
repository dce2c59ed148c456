namespace Fletchwise.Menus.Account;

/// <summary>What a code goes to, and thereby what an account is called.</summary>
public enum ValidateType
{
    Email = 0,
    Phone = 1,
}
