/*
 * Registers the scene "Entry", whose builder makes a new object with an Entry component.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.App.Boot;

internal static class BootScenes
{
    public static void AddTo(Stage stage)
    {
        stage.Scenes.Add("Entry", () => new GameObject("Entry").Add<Entry>());
    }
}
