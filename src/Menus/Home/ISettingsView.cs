namespace Fletchwise.Menus.Home;

/// <summary>What the home screen opens of the settings.</summary>
public interface ISettingsView
{
    void ShowBoxSound(bool isShown);

    /// <summary>The tutorials.</summary>
    void OnClick_BtnNewUser();
}
