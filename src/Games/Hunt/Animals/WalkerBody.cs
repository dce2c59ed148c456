using Fletchwise.App.Animation;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What all are made of that walk: copied for each that comes.</summary>
internal static class WalkerBody
{
    /// <param name="motions">in the order in which the animal calls them</param>
    /// <param name="parts">what hangs on its bones</param>
    public static GameObject Build(
        TargetAnimal animal, float scale, Motion[] motions, Agent agent, CreatureRenderer body, GameObject[] parts)
        => new(animal.GetType().Name)
        {
            IsSwitchedOn = false,
            Scaled = new(scale),
            With = [new MotionPlayer { Motions = motions }, new AnimationPlayer(), agent, animal],
            Children = [new GameObject("Body") { With = [body], Children = parts }],
        };
}
