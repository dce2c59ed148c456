using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>An empty screen, to put others on.</summary>
public sealed class HomeFrameView : ViewBase;
