using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A shader with the values it draws with. A value that is not set is the one the shader starts with.</summary>
public sealed class Material
{
    /// <summary>The property that tints a whole surface; its alpha makes it see-through.</summary>
    public const string ColorName = "_Color";

    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private readonly Dictionary<string, Vector4> placements = [];

    public Material(Shader shader) => Shader = shader;

    public Material(string shader) : this(Shader.Find(shader)) { }

    /// <summary>A copy with values of its own.</summary>
    public Material(Material other) : this(other.Shader)
    {
        foreach (var (name, value) in other.values) values[name] = value;
        foreach (var (name, texture) in other.textures) textures[name] = texture;
        foreach (var (name, placement) in other.placements) placements[name] = placement;
    }

    public Shader Shader { get; set; }

    /// <summary>Whether the shader reads the property, or it was set all the same.</summary>
    public bool Has(string property) =>
        values.ContainsKey(property) || textures.ContainsKey(property) || Shader.Declares(property);

    public float GetNumber(string property) => GetVector(property).X;
    public Color GetColor(string property) => Color.FromVector(GetVector(property));
    public Texture? GetTexture(string property) => textures.GetValueOrDefault(property);

    public Vector4 GetVector(string property)
    {
        if (values.TryGetValue(property, out var value)) return value;
        foreach (var known in Shader.Properties)
            if (known.Name == property) return known.Default;
        return default;
    }

    public void Set(string property, float number) => values[property] = new Vector4(number, 0, 0, 0);
    public void Set(string property, Color color) => values[property] = color.ToVector();
    public void Set(string property, Vector4 vector) => values[property] = vector;
    public void Set(string property, Texture? texture) => textures[property] = texture;

    /// <summary>Shifts a texture across its surface, in shares of its size.</summary>
    public void SetOffset(string texture, Vector2 offset) =>
        placements[texture] = GetPlacement(texture) with { Z = offset.X, W = offset.Y };

    /// <summary>How often a texture lies on its surface.</summary>
    public void SetTiling(string texture, Vector2 times) =>
        placements[texture] = GetPlacement(texture) with { X = times.X, Y = times.Y };

    /// <summary>
    /// Tiling in x and y, then offset: what shaders read under the texture's name with the ending "_Placement".
    /// </summary>
    public Vector4 GetPlacement(string texture) =>
        placements.TryGetValue(texture, out var placement) ? placement : new Vector4(1, 1, 0, 0);
}
