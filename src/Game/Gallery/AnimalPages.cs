/*
 * Builds three gallery pages of animals, each on a floor from Floor.Build. Sheet uses Animal,
 * which adds an AnimalShow so that the movement goes on; Endings and Motions use Moment, which
 * poses an animal once and leaves it still. Both take the movement as a function of pose and
 * seconds.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The animals from the side, and each of their movements as a row of moments.</summary>
internal static class AnimalPages
{
    private const int Moments = 6;

    public static GameObject Sheet() => Floor.Build(new(0, 1.22f, -4.9f), 5, 32,
        Animal(Animals.Rabbit(), Rabbit.Idle, new(-2.05f, 0, -0.5f), 150, 1.55f),
        Animal(Animals.Rabbit(coat: 1), Rabbit.Hop, new(-1.05f, 0, -0.6f), 105, 1.55f),
        Animal(Animals.Rabbit(coat: 2), Rabbit.Listen, new(-0.35f, 0, -1.2f), 160, 1.55f),
        Animal(Animals.Wolf(), Wolf.Creep, new(0.42f, 0, 0.7f), 124, 1.1f),
        Animal(Animals.Pheasant(), Pheasant.Walk, new(1.30f, 0, -0.9f), 125, 1.5f),
        Animal(Animals.Pheasant(), Pheasant.Fly, new(-1.15f, 1.22f, 0.3f), 112, 1.5f));

    /// <summary>
    /// Shows each death or fall twice, at an early moment and at a later one.
    /// </summary>
    public static GameObject Endings() => Floor.Build(new(0, 1.7f, -5), 13, 36,
        Moment(Animals.Rabbit(), Rabbit.Die, 0.25f, new(-2.1f, 0, 0), 1.5f),
        Moment(Animals.Rabbit(), Rabbit.Die, 2, new(-1.1f, 0, 0), 1.5f),
        Moment(Animals.Wolf(), Wolf.Die, 0.35f, new(-0.2f, 0, 1.3f), 1),
        Moment(Animals.Wolf(), Wolf.Die, 2, new(0.9f, 0, -0.3f), 1),
        Moment(Animals.Pheasant(), Pheasant.Fall, 0.12f, new(1.6f, 1.5f, 0.5f), 1),
        Moment(Animals.Pheasant(), Pheasant.Fall, 0.35f, new(2.1f, 1.5f, 0.5f), 1));

    public static GameObject Motions()
    {
        // Each row holds a function that makes the animal, not an animal, because each of its six
        // moments needs a renderer of its own.
        var animals = new List<GameObject>();
        (Func<CreatureRenderer> Make, Action<Pose, float> Gait, float Height, float Size, float Seconds)[] rows =
        [
            (() => Animals.Pheasant(), Pheasant.Fly, 2.55f, 1.05f, 0.25f), (() => Animals.Rabbit(), Rabbit.Hop, 1.72f, 1.25f, 1),
            (() => Animals.Wolf(), Wolf.Creep, 0.85f, 0.62f, 1), (() => Animals.Wolf(), Wolf.Run, 0, 0.62f, 1),
        ];
        // The times start at 0 and stop one step short of the row's seconds: with 1 second the
        // last is 5/6. The places run from -3.1 to -3.1 + 5 * 1.24 = 3.1, so a row is centred.
        foreach (var (make, gait, height, size, seconds) in rows)
            for (var i = 0; i < Moments; i++)
                animals.Add(Moment(make(), gait, i * seconds / Moments, new(-3.1f + i * 1.24f, height, 0), size));
        return Floor.Build(new(0, 1.6f, -10.5f), 0, 22, [.. animals]);
    }

    private static GameObject Animal(CreatureRenderer animal, Action<Pose, float> gait, Vector3 at, float yaw, float scale) =>
        new("Animal") { At = at, Turned = new(0, yaw, 0), Scaled = new(scale), With = [animal, new AnimalShow(gait)] };

    private static GameObject Moment(CreatureRenderer animal, Action<Pose, float> gait, float seconds, Vector3 at, float scale)
    {
        // Gets no AnimalShow, so the pose set by the single Act below stays.
        var still = new GameObject("Animal") { At = at, Turned = new(0, 100, 0), Scaled = new(scale), With = [animal] };
        animal.Act(gait, seconds);
        return still;
    }
}
