/*
 * Builds a page with a boat that carries a cannon and a second cannon standing on the floor. Gun
 * joins a barrel to a carriage, and Thing turns each mesh into an object.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The boat with its cannon aboard, and the cannon by itself.</summary>
internal static class BoatPage
{
    public static GameObject Build()
    {
        var boat = Thing(PirateBoat.Build(), new(-1.6f, 0.3f, 13), 0);
        // Without keeping the world pose, the deck position and the half turn count from the boat,
        // so the cannon goes where the boat is placed.
        Gun(PirateBoat.Deck, 180).Transform.SetParent(boat.Transform, keepWorldPose: false);
        return Floor.Build(new(0, 3.4f, -7), 0, 40, boat, Gun(new(3.2f, 0, 2.2f), 215));
    }

    private static GameObject Gun(Vector3 at, float yaw)
    {
        var gun = Thing(Cannon.Carriage(), at, yaw);
        // Placed at the trunnion as measured from the carriage, so the barrel follows wherever the
        // gun is put and turned.
        var barrel = Thing(Cannon.Barrel(), Cannon.Trunnion, 0);
        barrel.Transform.LocalEuler = new(-22, 0, 0);
        barrel.Transform.SetParent(gun.Transform, keepWorldPose: false);
        return gun;
    }

    private static GameObject Thing(MeshBuilder mesh, Vector3 at, float yaw) => new("Thing")
    {
        At = at, Turned = new(0, yaw, 0), With = [new MeshRenderer(mesh.ToMesh(), Surfaces.Solid(1.5f, 0.15f))],
    };
}
