using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The training street: a house, crates, and the figures standing, walking, running and falling.</summary>
internal static class StreetPage
{
    public static GameObject Build()
    {
        var (gold, teal) = (Creature("#E8A23C"), Creature("#2FA79B"));
        return Floor.Build(new(0, 1.7f, -6.5f), 5, 40,
            Thing(Plywood.Front("#E86A3C"), new(-0.3f, 0, 1.6f), 0), Thing(Plywood.Crate(), new(2.3f, 0, 0.8f), 20),
            Thing(Plywood.Crate(), new(3.3f, 0, 1.2f), -12),
            Figure(gold, TrainingFigure.Stand, new(-1.1f, 0, 2.3f), 180),
            Figure(gold, TrainingFigure.Walk, new(-2.9f, 0, 0), 150),
            Figure(teal, TrainingFigure.Crouch, new(-1.7f, 0, -1.6f), 160),
            Figure(gold, TrainingFigure.Sneak, new(-0.5f, 0, -1.4f), 215),
            Figure(teal, TrainingFigure.Run, new(0.6f, 0, -0.4f), 205),
            Figure(teal, static (pose, seconds) => TrainingFigure.Fall(pose, seconds % 2), new(2.1f, 0, -1.2f), 120));
    }

    private static Creature Creature(Tint cloth) => new(coarseness => TrainingFigure.Sculpt(cloth, coarseness));

    private static GameObject Thing(MeshBuilder mesh, Vector3 at, float yaw) => new("Thing")
    {
        At = at, Turned = new(0, yaw, 0), With = [new MeshRenderer(mesh.ToMesh(), Surfaces.Solid(1.5f, 0.2f)) { IsStill = true }],
    };

    private static GameObject Figure(Creature creature, Action<Pose, float> gait, Vector3 at, float yaw) => new("Figure")
    {
        At = at, Turned = new(0, yaw, 0),
        With = [new CreatureRenderer(creature, Surfaces.Living(new(6, 9), 0.10f)), new AnimalShow(gait)],
    };
}
