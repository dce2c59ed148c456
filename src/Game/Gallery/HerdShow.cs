/*
 * Fills the summer meadow with a chosen number of animals that find their own way. Build sets up
 * the place, the ground, an obstacle at the boulder, the animals and the camera. Each animal has
 * an Agent, which holds its speed and destination, and a Wanderer, which reads the agent's
 * velocity each frame, gives it a new destination when it has nearly stopped, and moves the legs
 * to match.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>As many animals as one asks for, wandering about the meadow: what a hunt costs at its fullest.</summary>
internal static class HerdShow
{
    /// <summary>
    /// Stride is the ground covered by one cycle of the gait at scale 1. Build multiplies it by
    /// Scale for both the agent and the wanderer, so the two must stay in step or the feet slide.
    /// </summary>
    private static readonly (Func<CreatureRenderer> Make, Action<Pose, float> Gait, float Scale, float Stride)[] kinds =
    [
        (Animals.Rabbit, Rabbit.Hop, Rabbit.PlayScale, 0.9f),
        (Animals.Wolf, Wolf.Creep, Wolf.PlayScale, 0.95f),
        (Animals.Pheasant, Pheasant.Walk, Pheasant.PlayScale, 0.3f),
    ];

    public static void Build(int count)
    {
        MeadowPlace.In(Season.Summer).Build("Meadow");
        _ = new GameObject("Ground") { With = [new Ground()] };
        _ = new GameObject("Boulder") { At = MeadowPlace.Hunter + MeadowPlace.Boulder, With = [new Obstacle { Radius = 0.8f }] };
        for (var i = 0; i < count; i++)
        {
            var (make, gait, scale, stride) = kinds[i % kinds.Length];
            // Six animals to a row, 1.6 apart, with 2.2 between rows; the division i / 6 is whole.
            // Animal 7 starts at x -2.4 and z 7.2 from the hunter.
            _ = new GameObject("Animal")
            {
                At = MeadowPlace.Hunter + new Vector3(i % 6 * 1.6f - 4, 0, 5 + i / 6 * 2.2f),
                Scaled = new(scale),
                With = [make(), new Agent { Speed = stride * scale * 0.8f, Radius = 0.35f }, new Wanderer(gait, stride * scale)],
            };
        }
        _ = new GameObject("Camera")
        {
            Tag = Camera.MainTag,
            At = MeadowPlace.Hunter + new Vector3(0, 1.55f, -1),
            Turned = new(2.2f, 0, 0),
            With = [new Camera { FieldOfViewDegrees = 46 }],
        };
    }

    /// <summary>Goes from place to place, and its feet with it.</summary>
    private sealed class Wanderer(Action<Pose, float> gait, float stride) : Component
    {
        private float cycles;

        protected override void OnFrame()
        {
            var agent = Need<Agent>();
            var speed = agent.Velocity.Length();
            // An agent that has arrived, is stuck or has not set off yet is slow, so this also
            // gives the first destination. The choice is repeated each frame until the agent gains
            // speed.
            if (speed < 0.05f)
                agent.Destination = MeadowPlace.Hunter + new Vector3(Stage.Dice.Real(-5, 5), 0, Stage.Dice.Real(4, 18));
            // Distance over stride gives cycles, so the gait slows and stops with the animal. At
            // the agent's full speed, 0.8 of a stride per second, it gains 0.8 cycles a second.
            cycles += speed * Clock.FrameSeconds / stride;
            Need<CreatureRenderer>().Act(gait, cycles);
        }
    }
}
