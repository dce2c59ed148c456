using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Bends between several shapes of one mesh that share their triangles, such as a bow at rest and at full draw.
/// </summary>
public sealed class ShapeRenderer : MeshRenderer
{
    private readonly Mesh[] shapes = [];
    private float shownShape = float.NaN;

    public ShapeRenderer() { }

    public ShapeRenderer(Mesh[] shapes, params ReadOnlySpan<Material> materials) : base(shapes[0].Copy(), materials) =>
        this.shapes = shapes;

    /// <summary>From 0 (the first shape) to 1 (the last).</summary>
    public float Shape { get; set; }

    public override void Prepare(float meters)
    {
        if (Mesh is null || shapes.Length < 2 || Shape == shownShape) return;
        shownShape = Shape;
        var place = Math.Clamp(Shape, 0, 1) * (shapes.Length - 1);
        var from = Math.Min((int)place, shapes.Length - 2);
        Vertex[] a = shapes[from].Vertices, b = shapes[from + 1].Vertices;
        for (var i = 0; i < a.Length; i++)
        {
            Mesh.Vertices[i].Position = Vector3.Lerp(a[i].Position, b[i].Position, place - from);
            Mesh.Vertices[i].Normal = Vector3.Lerp(a[i].Normal, b[i].Normal, place - from);
        }
        Mesh.Changed();
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        // A copy bends a mesh of its own.
        if (shapes.Length == 0) return;
        (Mesh, shownShape) = (shapes[0].Copy(), float.NaN);
        foreach (var shape in shapes) Mesh.Bounds = Mesh.Bounds.With(shape.Bounds);
    }
}
