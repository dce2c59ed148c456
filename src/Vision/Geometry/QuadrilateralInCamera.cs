using System.Numerics;
using Fletchwise.Vision.Geometry;
using Lu.Geometry2D.Float;
using Vector = Lu.Geometry2D.Float.Vector;

namespace LuInfraredLocate.Vek;

/// <summary>The display's corners in a camera's picture, with the size of that picture.</summary>
public sealed class QuadrilateralInCamera(OrdinalQuadrilateral quad, Vector cameraSize)
{
    public QuadrilateralInCamera(IEnumerable<Vector2> enumable, Vector2 cameraSize)
        : this(new OrdinalQuadrilateral(enumable.Select(corner => corner.LuVector())), cameraSize.LuVector()) { }

    public QuadrilateralInCamera(in Corners corners, Vector2 cameraSize)
        : this(OrdinalQuadrilateral.Of(corners), cameraSize.LuVector()) { }

    public Vector CameraSize { get; private set; } = cameraSize;
    public OrdinalQuadrilateral Quad { get; } = quad;

    public string SizeString => $"{CameraSize.x} x {CameraSize.y}";

    public string QuadString => Quad.ToString();

    /// <summary>The corners as shares of the picture, in their order.</summary>
    public List<Vector2> GetVertexNormalizedList() => [.. Quad.Select(corner => (corner / CameraSize).EngineVector())];

    /// <summary>Bottom, right, top and left side.</summary>
    public Line[] GetLines()
        => [new(Quad.A, Quad.B), new(Quad.B, Quad.D), new(Quad.C, Quad.D), new(Quad.A, Quad.C)];

    /// <summary>Where the same corners are in pictures of another size.</summary>
    public void ReSize(Vector sizeNew, AspectRatioSetting viewAspectRatioSetting)
    {
        if (sizeNew == CameraSize) return;
        var shape = CameraSize.x / CameraSize.y / (sizeNew.x / sizeNew.y);
        var wider = viewAspectRatioSetting switch
        {
            AspectRatioSetting.FixedAll => Vector.One,
            AspectRatioSetting.FixedHeight => new Vector(shape, 1),
            AspectRatioSetting.FixedWidth => new Vector(1, 1 / shape),
            _ => Vector.Zero,
        };
        if (wider == Vector.Zero) return;

        var middle = new Vector(0.5f, 0.5f);
        for (var i = 0; i < Quad.Count; i++) Quad[i] = ((Quad[i] / CameraSize - middle) * wider + middle) * sizeNew;
        CameraSize = sizeNew;
    }

    /// <summary>Its corners stand in their order, and all of them within the picture.</summary>
    public bool IsQuadComplete() => Quad.Corners.IsComplete(CameraSize.EngineVector());

    public override string ToString() => $"{SizeString}: {QuadString}";
}
