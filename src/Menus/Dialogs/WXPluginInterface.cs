namespace Fletchwise.Menus.Dialogs;

/// <summary>Where one mobile platform keeps what it needs of a chat service. This build needs nothing of it.</summary>
public static class WXPluginInterface;
