using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Repeats one movement of an animal on the spot.</summary>
internal sealed class AnimalShow(Action<Pose, float> gait) : Component
{
    protected override void OnFrame() => Get<CreatureRenderer>()?.Act(gait, (float)Clock.GameSeconds);
}
