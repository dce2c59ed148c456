using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>
/// Surfaces of a room whose lamps shine on them: that light is painted into their colours, so it costs nothing later.
/// </summary>
internal sealed class Room
{
    /// <summary>The player's eye is the origin.</summary>
    public const float Floor = -2;

    private readonly List<(Vector3 At, Vector3 Light, float Reach)> lamps = [];

    /// <summary>Where no lamp reaches.</summary>
    public float Dimness { get; init; } = 0.4f;

    public void AddLamp(Vector3 at, Vector3 light, float reach) => lamps.Add((at, light, reach));

    /// <summary>Paints the light of the lamps on all that was built.</summary>
    public MeshBuilder Light(MeshBuilder mesh)
    {
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mesh.Vertices))
            // What glows is a lamp itself.
            if (vertex.Surface.B == 0)
                vertex.Color = Tint.From(vertex.Color.Rgb * At(vertex.Position, vertex.Normal), vertex.Color.A / 255f);
        return mesh;
    }

    /// <summary>A rectangle in fields, each of its own colour and with corners of its own.</summary>
    /// <param name="along">the whole first side, and <paramref name="up"/> the whole second one</param>
    public static void AddFields(MeshBuilder mesh, Vector3 corner, Vector3 along, Vector3 up, int columns, int rows,
        Func<int, int, Tint> color)
    {
        // It is seen from inside, where the player stands.
        var normal = Vector3.Normalize(Vector3.Cross(along, up));
        var middle = corner + (along + up) / 2;
        if (Vector3.Dot(normal, new Vector3(0, 0, 12) - middle) < 0) normal = -normal;
        Vector3 column = along / columns, row = up / rows;
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
            {
                var (at, tint) = (corner + column * x + row * y, color(x, y));
                mesh.Quad(mesh.Add(at, normal, tint), mesh.Add(at + column, normal, tint),
                    mesh.Add(at + column + row, normal, tint), mesh.Add(at + row, normal, tint));
            }
    }

    private Vector3 At(Vector3 point, Vector3 normal)
    {
        var light = new Vector3(Dimness);
        foreach (var (at, color, reach) in lamps)
        {
            var way = at - point;
            var far = way.LengthSquared() / (reach * reach);
            // Lamps are long, and light comes from every wall: no side is quite dark.
            var facing = 0.6f + 0.4f * Vector3.Dot(normal, Vector3.Normalize(way + normal * 0.01f));
            light += color * (facing / (1 + far * far + far));
        }

        return light;
    }
}
