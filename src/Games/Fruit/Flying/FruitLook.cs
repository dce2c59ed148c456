using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Model = Fletchwise.Content.Models.Fruit;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>A fruit whole and in pieces. It is cut beforehand: nobody waits for a knife when an arrow hits.</summary>
public sealed class FruitLook
{
    private const int PieceCount = 6;

    public FruitLook(Model model, Color juice)
    {
        Mesh = model.Build().ToMesh();
        Pieces = Shards.Split(Mesh, default, PieceCount, new Dice(3), model.Inside);
        Juice = juice;
        var size = Mesh.Bounds.Size;
        Radius = (size.X + size.Y + size.Z) / 6;
    }

    public Mesh Mesh { get; }

    public IReadOnlyList<Mesh> Pieces { get; }

    /// <summary>What it leaves in the air and on the screen.</summary>
    public Color Juice { get; }

    public float Radius { get; }
}
