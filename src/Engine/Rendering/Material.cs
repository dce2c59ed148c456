using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A shader with the values it draws with. A value that is not set is the one the shader starts with.</summary>
public sealed class Material
{
    /// <summary>The property that tints a whole surface; its alpha makes it see-through.</summary>
    public const string ColorName = "_Color";

    private readonly Dictionary<string, Vector4> values = [];
    private readonly Dictionary<string, Texture?> textures = [];
    private Shader shader;

    public Material(Shader shader) => this.shader = shader;

    public Material(string shader) : this(Shader.Find(shader)) { }

    /// <summary>A copy with values of its own.</summary>
    public Material(Material other) : this(other.Shader)
    {
        foreach (var (name, value) in other.values) values[name] = value;
        foreach (var (name, texture) in other.textures) textures[name] = texture;
    }

    public Shader Shader
    {
        get => shader;
        set
        {
            if (value != shader) Version++;
            shader = value;
        }
    }

    /// <summary>Grows when it would draw differently; the pixels of its textures have versions of their own.</summary>
    public int Version { get; private set; }

    internal Dictionary<string, Texture?>.ValueCollection Textures => textures.Values;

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

    public void Set(string property, float number) => Set(property, new Vector4(number, 0, 0, 0));
    public void Set(string property, Color color) => Set(property, color.ToVector());
    public void Set(string property, Vector4 vector) => Put(values, property, vector);
    public void Set(string property, Texture? texture) => Put(textures, property, texture);

    private void Put<T>(Dictionary<string, T> all, string property, T value)
    {
        if (all.TryGetValue(property, out var before) && EqualityComparer<T>.Default.Equals(before, value)) return;
        all[property] = value;
        Version++;
    }
}
