/*
 * Sets single models out on one floor to be looked at together. Build passes mesh builders through
 * Model, which turns each into a placed object with the same kind of surface. The bow comes as a
 * finished object, so it is placed by hand and joins the list as it is.
 */
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Everything that stands around in the games, side by side.</summary>
internal static class ModelPage
{
    public static GameObject Build()
    {
        var bow = HeldBow.Build();
        // Model takes only a MeshBuilder, so position and turn are set on the transform of the bow
        // instead.
        bow.Transform.LocalPosition = new(2.6f, 0.9f, -4.2f);
        bow.Transform.LocalEuler = new(0, 75, 0);
        bow.Need<HeldBow>().Draw = 0.5f;
        // The first argument lies at z -8.5, so a larger z is further off: the bow at -4.2 is
        // nearest, and the trees at 7 to 9 stand behind the small things.
        return Floor.Build(new(0, 2.2f, -8.5f), 7, 42,
        [
            Model(TargetStand.Build(10), -4.2f, 0), Model(StrawBale.Build(), -2.4f, 0.2f, 40),
            Model(DistanceSign.Build(30), -1.0f, 0),
            Model(FencePost.Build(), 0.2f, 0, 70), Model(Stall.Build(3.2f), 4.6f, 3.5f, 20),
            Model(Stone.Build(Season.Summer.Moss), 0.9f, -2),
            Model(Balloon.Build("#FF4B4B"), -2.9f, -2.2f, 0, 1.2f), Model(TinCan.Build("#38B6FF"), -2.0f, -2.4f, 0, 1.6f),
            Model(Bush.Build(Season.Summer.Bush), 2.9f, 0),
            Model(Flower.Build("#F2483A", "#3A1A1A", 5, 0.06f), 0, -3.2f, 0, 1.6f),
            Model(GrassTuft.Build(10, 0.26f, 0.02f, 4, Season.Summer), -0.5f, -3.2f, 0, 1.5f),
            Model(ArrowModel.Build(), -1.2f, -3.5f, 90, 1.3f, 0.3f),
            Model(Oak.Build(Detail.Near, Season.Summer.Oak), -6, 7),
            Model(Birch.Build(Detail.Near, Season.Summer.Birch), -1.5f, 8),
            Model(Spruce.Build(Detail.Near, Season.Summer.InnerNeedles, Season.Summer.OuterNeedles), 2.2f, 9),
            bow,
        ]);
    }

    /// <summary>
    /// The optional values go by position: a model that needs a scale but no turn must still pass
    /// yaw 0, as the balloon does. The arrow is turned by 90 degrees, enlarged 1.3 times and lifted
    /// by 0.3.
    /// </summary>
    private static GameObject Model(MeshBuilder mesh, float x, float z, float yaw = 0, float scale = 1, float above = 0) =>
        new("Model")
        {
            At = new(x, above, z),
            Turned = new(0, yaw, 0),
            Scaled = new(scale),
            With = [new MeshRenderer(mesh.ToMesh(), Surfaces.Solid(2, 0.08f)) { IsStill = true }],
        };
}
