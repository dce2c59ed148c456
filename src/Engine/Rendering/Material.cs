using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A shader with the values it draws with. A value that is not set is the one the shader starts with.</summary>
public sealed class Material
{
    /// <summary>The property that tints a whole surface; its alpha makes it see-through.</summary>
    public const string ColorName = "_Color";

    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];

    public Material(Shader shader) => Shader = shader;

    public Material(string shader) : this(Shader.Find(shader)) { }

    /// <summary>A copy with values of its own.</summary>
    public Material(Material other) : this(other.Shader)
    {
        foreach (var (name, value) in other.values) values[name] = value;
        foreach (var (name, texture) in other.textures) textures[name] = texture;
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
}
