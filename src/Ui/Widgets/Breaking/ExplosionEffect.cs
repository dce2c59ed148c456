/*
 * Replaces the thing by up to debrisCount pieces when the press that Breakable looks for hits it.
 * The fades are sequences of this component, so the object is only hidden at first and destroyed
 * after lifeTime, which has to outlast fadeOutTime.
 */
using System.Numerics;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Bursts into pieces that fade at once.</summary>
public sealed class ExplosionEffect : Breakable
{
    public IReadOnlyList<Template> debrisTemplates { get; set; } = [];
    public int debrisCount { get; set; } = 15;
    public float minForce { get; set; } = 5;
    public float maxForce { get; set; } = 15;
    public float rotationIntensity { get; set; } = 50;

    /// <summary>How far pieces stray from where they start; never downwards.</summary>
    public Vector3 forceVariation { get; set; } = new(0.5f, 1, 0.5f);

    /// <summary>In seconds.</summary>
    public float lifeTime { get; set; } = 3;

    /// <summary>In seconds.</summary>
    public float fadeOutTime { get; set; } = 0.5f;

    protected override void Break()
    {
        if (Get<MeshRenderer>() is { } renderer) renderer.Enabled = false;
        // Without its collider it can't be hit, and so broken, a second time while it waits for
        // its end.
        if (Get<Collider>() is { } collider) collider.Enabled = false;

        var debris = new Debris(debrisTemplates, minForce, maxForce, rotationIntensity);
        var (dice, way) = (Stage.Dice, forceVariation);
        for (var i = 0; i < debrisCount; i++)
        {
            // Throw keeps only the way of this vector: doubling forceVariation changes nothing,
            // while a larger Y against X and Z sends pieces up more steeply.
            var direction = new Vector3(dice.Real(-way.X, way.X), dice.Real(0, way.Y), dice.Real(-way.Z, way.Z));
            if (debris.Throw(Transform.Position, direction) is { } piece) Start(Debris.Fade(piece, fadeOutTime));
        }

        GameObject.Destroy(lifeTime);
    }
}
