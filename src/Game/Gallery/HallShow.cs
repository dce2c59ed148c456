using Fletchwise.Content.Places;
using Fletchwise.Content.Places.Halls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The halls of the shooting simulator as its players see them.</summary>
internal static class HallShow
{
    private static readonly Func<Scenery>[] halls = 
        [() => DrillHalls.Grid, () => DrillHalls.Lane, () => DrillHalls.Dark, () => DrillHalls.Track,
            () => TrainingStreet.Scenery];

    public static Task Prepare(int hall) => halls[hall % halls.Length]().Ready;

    public static void Build(int hall)
    {
        halls[hall % halls.Length]().Build("Hall");
        _ = new GameObject("Camera") { Tag = Camera.MainTag, With = [new Camera()] };
    }
}
