namespace Fletchwise.Game.Tuning;

/// <summary>A developer's own account on the server that he tries things out with.</summary>
public sealed record TestAccount(string Name, string Password)
{
    /// <param name="setting">as "robin:password"</param>
    /// <returns>null: there is none</returns>
    public static TestAccount? Read(string? setting)
        => setting?.Split(':', 2) is [{ Length: > 0 } name, { Length: > 0 } password] ? new(name, password) : null;

    /// <summary>Whoever prints it learns no password.</summary>
    public override string ToString() => Name;
}
