using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>A part of an animal that can be hit. It goes along with a bone, and so does the arrow that sticks in it.</summary>
public sealed class HitZone : Component
{
    private string bone = "";
    private Vector3 from, to;
    [NotCopied] private CreatureRenderer? body;

    /// <summary>A capsule round the way from one point of the resting body to another.</summary>
    public static GameObject Make(string part, string bone, Vector3 from, Vector3 to, float radius) => new(part)
    {
        With = [new HitZone { bone = bone, from = from, to = to }],
        Children =
        [
            // Sits without offset on what moves: an arrow is fastened to that.
            new GameObject("TargetAnimalPart_" + part)
            {
                Layer = Layers.Target,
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

    protected override void OnStarted()
    {
        body = Transform.Parent?.GameObject.GetBelow<CreatureRenderer>();
        Follow();
    }

    protected override void OnAfterFrame() => Follow();

    private void Follow()
    {
        if (body is null) return;
        Vector3 a = body.Find(bone, from), b = body.Find(bone, to);
        Transform.Position = (a + b) / 2;
        if (!a.IsSame(b)) Transform.Rotation = Rotation.Look(b - a);
    }
}
