using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Model = Fletchwise.Content.Models.Fruit;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>A fruit whole and in pieces. It is cut beforehand: nobody waits for a knife when an arrow hits.</summary>
public sealed class FruitLook
{
    private const int PieceCount = 6;

    // Cut faces are turned away from the sun as often as not: near the eye they were grey walls.
    private const float FleshThin = 0.8f;

    private static readonly Lazy<Mesh> iceBlock = new(static () => IceBlock.Build().ToMesh());

    public FruitLook(Model model, Color juice)
    {
        Mesh = model.Build().ToMesh();
        Pieces = Shards.Split(Mesh, default, PieceCount, new Dice(3), model.Inside with { Thin = FleshThin });
        Juice = juice;
        var size = Mesh.Bounds.Size;
        Radius = (size.X + size.Y + size.Z) / 6;
        _ = iceBlock.Value;
    }

    public Mesh Mesh { get; }

    public IReadOnlyList<Mesh> Pieces { get; }

    /// <summary>What it leaves in the air and on the screen.</summary>
    public Color Juice { get; }

    public float Radius { get; }

    /// <summary>Puts ice round a fruit.</summary>
    /// <param name="room">that it takes, in radii</param>
    public GameObject Freeze(GameObject fruit, float room)
    {
        var clear = Surfaces.Solid();
        clear.Set(Material.ColorName, new Color(1, 1, 1, 0.5f));
        var block = new GameObject("Ice")
        {
            Scaled = new(Radius * room), With = [new MeshRenderer(iceBlock.Value, clear) { CastsShadow = false }],
        };
        block.Transform.SetParent(fruit.Transform, keepWorldPose: false);
        return block;
    }
}
