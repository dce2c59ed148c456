/*
 * Casts a ray from the main camera through the pointer at each left press and, where it hits,
 * shows the effect and blasts the bodies around that point.
 */
using System.Numerics;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Wherever the player presses, things near that point fly off.</summary>
public sealed class ExplosionOnClick : Component
{
    private const float EffectSeconds = 2, Lift = 3;

    private readonly List<Collider> near = [];

    /// <summary>null: there is only the push</summary>
    public Template? explosionEffect { get; set; }

    /// <summary>In metres.</summary>
    public float explosionRadius { get; set; } = 5;

    public float explosionForce { get; set; } = 700;

    /// <summary>0: pushes nothing</summary>
    public int affectedLayers { get; set; }

    protected override void OnFrame()
    {
        if (!Stage.Input.WasPressed(MouseButton.Left) || Camera.Main is not { } camera) return;
        if (Stage.Space.Cast(camera.RayThrough(Stage.Input.Pointer)) is not { } hit) return;

        explosionEffect?.Make(hit.Point, Quaternion.Identity).Destroy(EffectSeconds);
        // The layers limit this search, not the cast above: at 0 the effect still appears, but
        // nothing moves.
        Stage.Space.FindNear(hit.Point, explosionRadius, near, affectedLayers);
        // A collider without a Body on its own object is passed over.
        foreach (var collider in near) collider.Get<Body>()?.Blast(explosionForce, hit.Point, explosionRadius, Lift);
    }
}
