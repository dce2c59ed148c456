using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Scenes that show what the game is made of, without a game.</summary>
public static class Showrooms
{
    public static void AddTo(SceneSet scenes)
    {
        scenes.Add("Range", RangeShow.Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(HeldBow.Prepare)));
        scenes.Add("Meadow", MeadowShow.BuildDay, PrepareMeadow);
        scenes.Add("Night", MeadowShow.BuildNight, PrepareMeadow);
        scenes.Add("Canvas", CanvasShow.Build);
    }

    private static Task PrepareMeadow() => Task.WhenAll(MeadowPlace.Scenery.Ready, Task.Run(Animals.Prepare));
}
