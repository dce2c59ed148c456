using System.Numerics;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// Keeps its object on a bone of the creature above it, as if it hung there: a collider, a weapon, an effect.
/// </summary>
[Order(Actor.Order + 1)] // when the creature has taken its pose
public sealed class BoneFollower : Component
{
    [NotCopied] private Transform? holder;
    [NotCopied] private CreatureRenderer? creature; // null: nobody holds it

    public string Bone { get; set; } = "";

    /// <summary>Where it is while the body rests, in the body's own space.</summary>
    public Vector3 Place { get; set; }

    /// <summary>How it is turned then.</summary>
    public Quaternion Turn { get; set; } = Quaternion.Identity;

    protected internal override void OnAfterFrame()
    {
        // It may be handed to somebody else.
        if (holder != Transform.Parent) (holder, creature) = (Transform.Parent, GameObject.GetAbove<CreatureRenderer>());
        if (creature is null) return;

        var place = creature.Find(Bone, Place);
        var turn = creature.Transform.Rotation * creature.Pose.TurnOf(Bone) * Turn;
        // Whoever stands still wakes no collider.
        if (!place.IsSame(Transform.Position)) Transform.Position = place;
        if (MathF.Abs(Quaternion.Dot(turn, Transform.Rotation)) < 0.99999f) Transform.Rotation = turn;
    }
}
