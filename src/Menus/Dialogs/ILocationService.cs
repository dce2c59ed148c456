namespace Fletchwise.Menus.Dialogs;

/// <summary>What the system knows of where the player is.</summary>
public interface ILocationService
{
    bool IsOn { get; }

    /// <summary>The codes of country, state and city; null, or with gaps: not found out yet</summary>
    string?[]? Address { get; }

    void OpenSettings();
}
