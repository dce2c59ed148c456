/*
 * Break stands a broken copy where the object is, pushes and twists each body in it at random,
 * adds the effect and the sound, and switches the object off. The copy is not switched off with
 * it: it goes by itself after destroyDelay seconds.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Gives way to a broken copy whose pieces fly apart.</summary>
public sealed class GlassBallBreak : Breakable
{
    private const float TwistOfForce = 0.1f;

    // null: it breaks without
    public Template? brokenTemplate { get; set; }
    public Template? breakEffect { get; set; }
    public Clip? breakSound { get; set; }

    public float explosionForce { get; set; } = 10;

    /// <summary>How many seconds the pieces stay.</summary>
    public float destroyDelay { get; set; } = 3;

    protected override void Break()
    {
        if (brokenTemplate is not null)
        {
            var pieces = brokenTemplate.Make(Transform.Position, Transform.Rotation);
            foreach (var piece in pieces.GetAllBelow<Body>())
            {
                // Y is at least 0.5, so the pieces start upward and Unit never gets a zero vector.
                // Only the direction is random: each push is explosionForce strong.
                var way = new Vector3(Stage.Dice.Real(-1, 1), Stage.Dice.Real(0.5f, 1), Stage.Dice.Real(-1, 1));
                var force = way.Unit() * explosionForce;
                piece.Push(force);
                piece.Twist(force * TwistOfForce * Clock.StepSeconds);
            }

            pieces.Destroy(destroyDelay);
        }

        if (breakEffect is not null) Show(breakEffect.Make(Transform.Position, Quaternion.Identity));
        SoundSource.PlayOnce(breakSound);
        GameObject.IsSwitchedOn = false;
    }
}
