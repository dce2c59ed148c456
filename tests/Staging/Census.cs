using Fletchwise.Engine.Scenes;

namespace Fletchwise.Staging;

/// <summary>How much lives on a stage. In the same place it is always the same, or something piles up.</summary>
public readonly record struct Census(int Objects, int Components, int Routines, int Tweens, int Cameras)
{
    public static Census Of(Stage stage)
    {
        var all = stage.Scenes.All.SelectMany(static scene => scene.Roots).SelectMany(static root => root.Tree()).ToArray();
        return new Census(all.Length, all.Sum(static one => one.Components.Count), stage.Routines.Count,
            stage.Tweens.Count, stage.Cameras.Count);
    }
}
