using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Parts of an animal that can be hit. Each goes along with a bone, and so does the arrow that sticks in it.</summary>
internal static class HitZone
{
    /// <summary>A ball round a point of the resting body.</summary>
    public static GameObject Make(string part, string bone, Vector3 at, float radius) => Make(part, bone, at, at, radius);

    /// <summary>A capsule round the way from one point of the resting body to another.</summary>
    public static GameObject Make(string part, string bone, Vector3 from, Vector3 to, float radius) => new(part)
    {
        With = [new BoneFollower { Bone = bone, Place = (from + to) / 2, Turn = Rotation.Look(to - from) }],
        Children =
        [
            // Sits without offset on what moves: an arrow is fastened to that.
            new GameObject(IPartedTarget.PartPrefix + part)
            {
                Layer = GameLayers.Target,
                With =
                [
                    new CapsuleCollider
                    {
                        Axis = Vector3.UnitZ, Radius = radius, Height = Vector3.Distance(from, to) + 2 * radius, IsTrigger = true,
                    },
                ],
            },
        ],
    };
}
