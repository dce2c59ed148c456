using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The guns from the side, and the pistol as its player sees it, shot after shot.</summary>
internal static class GunPage
{
    public static GameObject Build() => Floor.Build(new(0, 1.6f, -1), 0, 40,
        Gun(GunKind.Pistol, new(-0.75f, 0.42f, 0.9f), 85),
        Gun(GunKind.Rifle, new(-0.60f, 0.22f, 1.1f), 85),
        Gun(GunKind.Marksman, new(-0.62f, -0.02f, 1.2f), 85),
        Gun(GunKind.Pistol, null, 0),
        Gun(GunKind.Rifle, new(0.80f, 0.42f, 1.2f), -140));

    /// <param name="at">of its holder, from the eye; null: it is held by whoever looks</param>
    private static GameObject Gun(GunKind kind, Vector3? at, float yaw)
    {
        var gun = HeldGun.Build(kind);
        gun.Add(new Shooter());
        return new GameObject("Holder")
        {
            At = new Vector3(0, 1.6f, -1) + (at ?? default), Turned = new(0, yaw, 0), Children = [gun],
        };
    }

    private sealed class Shooter : Component
    {
        private int shots;

        protected override void OnFrame()
        {
            if (Clock.GameSeconds < (shots + 1) * 0.7f) return;
            var gun = Need<HeldGun>();
            gun.Kick();
            shots++;
            (gun.IsEmpty, gun.HasMagazine) = (shots % 6 > 3, shots % 6 != 5);
        }
    }
}
