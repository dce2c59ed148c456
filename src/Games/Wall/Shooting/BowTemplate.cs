using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>A player's bow: farther from the eye than on the range, because monsters come from everywhere.</summary>
internal static class BowTemplate
{
    // Long enough to leave the picture, wherever the bow points.
    private static readonly Lazy<Mesh> sleeve = new(static () => ArmModel.Sleeve(new(-0.34f, -0.58f, -1.15f)).ToMesh());

    private static readonly Vector3 away = new(0, -0.14f, 0.55f), arrowHead = new(0, -0.26f, 1.5f);

    public static void Prepare()
    {
        HeldBow.Prepare();
        _ = sleeve.Value;
    }

    /// <param name="aside">two bows stand side by side</param>
    /// <param name="dye">of the sleeve, so that each of two players finds his own</param>
    public static Bow Build(string name, PlayerTypeEnum player, float aside, Color dye)
    {
        var held = HeldBow.Build();
        held.Transform.LocalPosition += away;
        var arm = held.NeedChild("Sleeve").Need<MeshRenderer>();
        arm.Mesh = sleeve.Value;
        arm.Material.Set(Material.ColorName, dye);
        var shootPoint = new GameObject("shootPoint") { At = arrowHead };
        var bow = new Bow { playerTypeEnum = player, Held = held.Need<HeldBow>(), shootPoint = shootPoint.Transform };
        _ = new GameObject(name)
        {
            At = new(aside, 0, 0), With = [bow], Children = [held, shootPoint, new GameObject("CameraParent")],
        };
        return bow;
    }
}
