/*
 * Lays out the movements of one kind of animal as a table of still moments. The public builders
 * each choose a kind, a size and four movements with their lengths in seconds, and Rows makes
 * seven animals for each movement. Each animal is posed once, and Floor.Build gets them all
 * together.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>What animals do in the hunts: each row is one movement, moment by moment.</summary>
internal static class HuntPages
{
    private const int Moments = 7;

    public static GameObject Rabbits() => Rows(
        Animals.Rabbit, 1.35f, (Rabbit.Eat, 5.5f), (Rabbit.Idle, 4), (Rabbit.Listen, 4), (Rabbit.Wash, 4));

    public static GameObject Wolves() => Rows(
        Animals.Wolf, 0.62f, (Wolf.Crouch, 2), (Wolf.Pounce, 0.5f), (Wolf.Land, 0.9f), (Wolf.Snap, 0.8f));

    public static GameObject FlyingPheasants() => Rows(
        Animals.Pheasant, 1.05f, (Pheasant.Climb, 0.15f), (Pheasant.Glide, 1), (Pheasant.TakeOff, 0.5f), (Pheasant.Land, 0.6f));

    public static GameObject RestingPheasants() => Rows(
        Animals.Pheasant, 1.05f, (Pheasant.Stand, 4.2f), (Pheasant.Perch, 4), (Pheasant.Fall, 0.6f), (Pheasant.Lie, 0.4f));

    private static GameObject Rows(
        Func<CreatureRenderer> make, float size, params ReadOnlySpan<(Action<Pose, float> Movement, float Seconds)> rows)
    {
        var animals = new List<GameObject>();
        for (var row = 0; row < rows.Length; row++)
            for (var i = 0; i < Moments; i++)
            {
                var animal = make();
                // Column 3 is the middle, at x 0. Rows further back are spaced wider: row 0 runs
                // from -3 to 3, and row 3, with steps of 1.51, from -4.53 to 4.53.
                animals.Add(new GameObject("Animal")
                {
                    At = new((i - Moments / 2) * (1 + row * 0.17f), 0, row * 2), Turned = new(0, 110, 0), Scaled = new(size),
                    With = [animal],
                });
                // Seven moments have six gaps, hence Moments - 1: the first animal is at 0 and the
                // last at the full length. A movement of 0.6 seconds is shown at steps of 0.1.
                animal.Act(rows[row].Movement, i * rows[row].Seconds / (Moments - 1));
            }

        return Floor.Build(new(0, 2.6f, -9), 13, 26, [.. animals]);
    }
}
