/*
 * Gives gallery pages a common stage: daylight, a green disc of ground, a main camera and the
 * exhibits handed in. The ground is only drawn and has no collider, so a page with falling things
 * adds Solid, a box whose upper side lies at height 0 like the ground.
 */
using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>A plain meadow under the day's light on which exhibits stand, and a camera before them.</summary>
internal static class Floor
{
    /// <summary>
    /// Made on first use and then shared by the pages, so it must not be changed for one of them.
    /// </summary>
    private static readonly Lazy<Mesh> ground = new(() =>
    {
        var mesh = new MeshBuilder();
        mesh.Ring(default, Vector3.UnitY, Vector3.UnitX, 0, 400, 48, "#9DB86B");
        return mesh.ToMesh();
    });

    /// <summary>For things that fall.</summary>
    public static GameObject Solid() => new("Solid floor")
    {
        At = new(0, -0.5f, 0), With = [new BoxCollider { Size = new(100, 1, 100) }],
    };

    /// <summary>
    /// The camera is named "Camera", and FilterPage finds it by that name. Shadows reach 7 metres
    /// about the origin, so exhibits belong near it.
    /// </summary>
    public static GameObject Build(Vector3 eye, float pitch, float fieldOfView, params GameObject[] exhibits) => new("Page")
    {
        With = [new Daylight { ShadowCentre = default, ShadowReachMeters = 7 }],
        Children =
        [
            new GameObject("Floor")
            {
                With = [new MeshRenderer(ground.Value, Surfaces.Solid(0.7f, 0.12f)) { IsStill = true, CastsShadow = false }],
            },
            new GameObject("Camera")
            {
                Tag = Camera.MainTag,
                At = eye,
                Turned = new(pitch, 0, 0),
                With = [new Camera { FieldOfViewDegrees = fieldOfView }],
            },
            .. exhibits,
        ],
    };
}
