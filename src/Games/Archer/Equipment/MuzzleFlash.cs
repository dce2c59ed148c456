/*
 * Builds a gun's flash as one object with two children, fire and smoke, both switched off until a
 * shot. Whoever holds the built object calls Fire for each shot: it turns the flame, shows it for
 * a twentieth of a second and starts the smoke anew. The flame's mesh is made once and shared by
 * all flashes.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>Fire and smoke at the lower edge of the picture, where the gun is held.</summary>
public sealed class MuzzleFlash : Component
{
    private const float FireSeconds = 0.05f;

    /// <summary>
    /// For a size of 1; Build multiplies it axis by axis, so a size of 2 gives (0.04, -0.8, 1.9).
    /// </summary>
    private static readonly Vector3 muzzle = new(0.02f, -0.4f, 0.95f);
    private static readonly Lazy<Mesh> shape = new(() => MuzzleFire.Build().ToMesh());

    private readonly GameObject fire = new("Fire")
    {
        Layer = ArcherRig.OnlyForArcher, IsSwitchedOn = false,
        With = [new MeshRenderer(shape.Value, Surfaces.Solid()) { CastsShadow = false }],
    };

    private readonly GameObject smoke;

    private MuzzleFlash(Particles smoke) => this.smoke = new GameObject("Smoke")
    {
        Layer = ArcherRig.OnlyForArcher, IsSwitchedOn = false, With = [smoke],
    };

    /// <param name="size">of what hands hold</param>
    public static GameObject Build(Vector3 size) => Build(muzzle * size, size, Effects.MuzzleSmoke());

    /// <param name="at">the muzzle</param>
    public static GameObject Build(Vector3 at, Vector3 size, Particles smoke)
    {
        var flash = new MuzzleFlash(smoke);
        return new GameObject("MuzzleFlash") { At = at, Scaled = size, With = [flash], Children = [flash.fire, flash.smoke] };
    }

    /// <summary>
    /// At 1.25 s of game time the flame is turned by 1250 % 360 = 170 degrees.
    /// </summary>
    public void Fire()
    {
        // Another side of it each time.
        fire.Transform.LocalEuler = new(0, 0, (float)(Clock.GameSeconds * 1000 % 360));
        fire.IsSwitchedOn = true;
        // Nothing here ends the smoke, so a second shot finds it still on; only by going off first
        // is it switched on again.
        smoke.IsSwitchedOn = false;
        smoke.IsSwitchedOn = true;
        After(FireSeconds, () => fire.IsSwitchedOn = false);
    }
}
