using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>The player's bow, close up: as the player sees it, and from both sides.</summary>
internal static class BowPage
{
    public static GameObject Build() => Floor.Build(new(0, 1.6f, -1), 0, 30,
        Bow(new(0.05f, 0.03f, 0), 0, 0.92f),
        Bow(new(-0.75f, 0.1f, 0.9f), 65, 0),
        Bow(new(0.85f, 0.1f, 0.9f), -60, 1));

    private static GameObject Bow(Vector3 at, float yaw, float draw)
    {
        var bow = HeldBow.Build();
        bow.Transform.LocalPosition = new Vector3(0, 1.5f, 0) + at;
        bow.Transform.LocalEuler = new(0, yaw, 0);
        bow.Need<HeldBow>().Draw = draw;
        return bow;
    }
}
