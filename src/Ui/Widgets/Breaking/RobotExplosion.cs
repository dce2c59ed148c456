/*
 * Break does its work once: it sets isExploded first, and nothing here clears it. It makes the
 * effect, has Debris throw the pieces, and starts Lie for each, which waits and then fades it. The
 * object itself stays switched on; only the renderers and colliders at or below it are disabled.
 */
using System.Numerics;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Bursts once, for good, into pieces that lie around for a while.</summary>
public sealed class RobotExplosion : Breakable
{
    /// <summary>null: it bursts without</summary>
    public Template? explosionEffect { get; set; }

    /// <summary>In seconds.</summary>
    public float effectDuration { get; set; } = 2;

    public IReadOnlyList<Template> debrisTemplates { get; set; } = [];
    public int debrisAmount { get; set; } = 20;
    public float minForce { get; set; } = 5;
    public float maxForce { get; set; } = 15;
    public float torqueIntensity { get; set; } = 50;

    /// <summary>In seconds, with the time in which they fade.</summary>
    public float debrisLifeTime { get; set; } = 3;

    /// <summary>In seconds.</summary>
    public float fadeDuration { get; set; } = 0.5f;

    public bool isExploded { get; private set; }

    protected override void Break()
    {
        if (isExploded) return;
        isExploded = true;
        explosionEffect?.Make(Transform.Position, Quaternion.Identity).Destroy(effectDuration);

        var (debris, dice) = (new Debris(debrisTemplates, minForce, maxForce, torqueIntensity), Stage.Dice);
        for (var i = 0; i < debrisAmount; i++)
        {
            var way = new Vector3(dice.Real(-1, 1), dice.Real(0.5f, 1), dice.Real(-1, 1));
            // Throw may give no piece. That turn is not repeated, so fewer than debrisAmount can
            // fly.
            if (debris.Throw(Transform.Position, way) is { } piece) Start(Lie(piece));
        }

        foreach (var renderer in GameObject.GetAllBelow<MeshRenderer>()) renderer.Enabled = false;
        foreach (var collider in GameObject.GetAllBelow<Collider>()) collider.Enabled = false;
    }

    private IEnumerator<Wait> Lie(GameObject piece)
    {
        // With 3 and 0.5 the piece lies for 2.5 seconds and then fades for 0.5. Keep
        // debrisLifeTime at or above fadeDuration, or the wait is negative.
        yield return Wait.Seconds(debrisLifeTime - fadeDuration);
        yield return Start(Debris.Fade(piece, fadeDuration));
    }
}
