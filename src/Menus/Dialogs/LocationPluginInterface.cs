namespace Fletchwise.Menus.Dialogs;

/// <summary>Where one mobile platform has its own way to follow the player's place. This build has none.</summary>
public static class LocationPluginInterface
{
    /// <returns>false: nothing is followed</returns>
    public static bool StartUpdatingLocation(Delegate resultHandler) => false;

    public static void StopUpdatingLocation() { }
}
