/*
 * Sets up the meadow for the day scene or the night scene. Both begin with Build, which makes the
 * place in the given light and a camera that carries the sound, and then place their animals
 * through Add, which gives each an AnimalShow with its gait. Wolves go through AddWolf, which
 * calls Add and then fixes two glints to the head. Camera and animals are placed from
 * MeadowPlace.Hunter, so they keep together if that point moves.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Game.Gallery;

/// <summary>The hunting meadow with its animals, by day and by moonlight.</summary>
internal static class MeadowShow
{
    public static void BuildDay()
    {
        Build(Light.Day, Soundscapes.Meadow());
        Add(Animals.Rabbit(), Rabbit.Idle, -1.1f, 5, 150, Rabbit.PlayScale);
        Add(Animals.Rabbit(), Rabbit.Hop, 1.7f, 6.6f, 245, Rabbit.PlayScale);
        Add(Animals.Rabbit(), Rabbit.Idle, -3.4f, 10.5f, 120, Rabbit.PlayScale);
        // The flying bird needs `above` to be off the ground; the animals that leave it out stay
        // at height 0.
        Add(Animals.Pheasant(), Pheasant.Fly, 1.4f, 8.5f, -62, Pheasant.PlayScale, above: 2.1f);
        Add(Animals.Pheasant(), Pheasant.Walk, 3.6f, 9, 215, Pheasant.PlayScale);
    }

    public static void BuildNight()
    {
        Build(Light.Night, Soundscapes.NightForest());
        AddWolf(Wolf.Creep, 0.8f, 8.5f, 205);
        AddWolf(Wolf.Idle, -3.2f, 13, 160);
        AddWolf(Wolf.Creep, 5, 17, 235);
        Add(Animals.Rabbit(), Rabbit.Idle, -1.9f, 6, 150, Rabbit.PlayScale);
        Add(Animals.Rabbit(), Rabbit.Hop, -4.2f, 9, 100, Rabbit.PlayScale);
    }

    private static void Build(Light light, Soundscape sound)
    {
        MeadowPlace.In(Season.Summer).Build("Meadow", light);
        _ = new GameObject("Camera")
        {
            Tag = Camera.MainTag,
            At = MeadowPlace.Hunter + new Vector3(0, 1.55f, -1),
            Turned = new(2.2f, 0, 0),
            With = [new Camera { FieldOfViewDegrees = 46 }, sound],
        };
    }

    /// <summary>
    /// x and z count from the hunter, not from the middle of the world, and yaw is in degrees about
    /// the upright axis. The rabbit at x -1.1 and z 5 sits a little to the left, 6 in front of the
    /// camera, which stands at z -1.
    /// </summary>
    private static GameObject Add(CreatureRenderer animal, Action<Pose, float> gait, float x, float z, float yaw, float scale,
        float above = 0) => new("Animal")
        {
            At = MeadowPlace.Hunter + new Vector3(x, above, z),
            Turned = new(0, yaw, 0),
            Scaled = new(scale),
            With = [animal, new AnimalShow(gait)],
        };

    private static void AddWolf(Action<Pose, float> gait, float x, float z, float yaw)
    {
        // The wolf is kept in a variable because the eyes need its transform as their parent after
        // Add has placed it.
        var wolf = Animals.Wolf();
        Add(wolf, gait, x, z, yaw, Wolf.PlayScale);
        // Only x is multiplied by `side`: 1 leaves the place of the right eye as it is, and -1
        // would mirror it to the other side of the head. The follower names the head bone, as the
        // gait moves the head apart from the body.
        foreach (var (_, side) in Side.Both)
        {
            var place = new BoneFollower { Bone = "head", Place = Wolf.RightEye * new Vector3(side, 1, 1) };
            new GameObject("Eye") { With = [new Glint { SizeMeters = 0.055f, Color = new(1, 0.75f, 0.24f, 0.6f) }, place] }
                .Transform.SetParent(wolf.Transform);
        }
    }
}
