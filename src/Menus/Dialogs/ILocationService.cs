namespace Fletchwise.Menus.Dialogs;

/// <summary>What the system knows of where the player is.</summary>
public interface ILocationService
{
    bool IsOn { get; }

    void OpenSettings();
}
