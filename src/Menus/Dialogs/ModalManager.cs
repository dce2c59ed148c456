namespace Fletchwise.Menus.Dialogs;

/// <summary>Notices that any room may have to show.</summary>
public static class ModalManager
{
    public static void ShowConfirmModal_NoLocationPermission() => ModalConfirmView.Show().textKey = "gps_nopermission-tip";
}
