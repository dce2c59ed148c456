using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Views;

/// <summary>
/// What the back key closes, the newest last. A <see cref="Elements.Page"/> joins and leaves by itself, and so does a dialog.
/// </summary>
public static class OpenPages
{
    private static readonly Slot<List<MenuBackInterface>> Open = new(() => []);

    public static List<MenuBackInterface> All => Open.Value;
}
