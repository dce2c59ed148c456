using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// A drawing program in GLSL. Its uniforms that begin with an underscore are the properties of its materials;
/// the rest is filled in by the renderer.
/// </summary>
public sealed partial class Shader
{
    private const string PlainCanvas = "Canvas";

    private static readonly ConcurrentDictionary<string, Shader> Found = new();

    public Shader(string name, string vertex, string fragment)
    {
        (Name, Vertex, Fragment) = (name, vertex, fragment);
        Properties = [.. Uniform().Matches(vertex + "\n" + fragment).Select(Read).DistinctBy(p => p.Name)];
    }

    public string Name { get; }
    public string Vertex { get; }
    public string Fragment { get; }
    public ImmutableArray<ShaderProperty> Properties { get; }

    /// <summary>No such shader is among the files; the renderer says so once and draws plainly.</summary>
    public bool IsMissing => Fragment.Length == 0;

    /// <summary>
    /// Where the shader files lie: "Kd/UI/Frame" is "Kd/UI/Frame.frag", with a ".vert" beside it unless it is for canvases.
    /// </summary>
    public static string Folder => Path.Combine(AppContext.BaseDirectory, "shaders");

    public static Shader Find(string name) => Found.GetOrAdd(name, Load);

    public bool Declares(string property)
    {
        foreach (var known in Properties)
            if (known.Name == property) return true;
        return false;
    }

    private static Shader Load(string name)
    {
        var fragment = Path.Combine(Folder, name + ".frag");
        if (!File.Exists(fragment)) return new Shader(name, "", "");
        var vertex = Path.Combine(Folder, name + ".vert");
        if (!File.Exists(vertex)) vertex = Path.Combine(Folder, PlainCanvas + ".vert");
        return new Shader(name, ReadWithIncludes(vertex), ReadWithIncludes(fragment));
    }

    private static string ReadWithIncludes(string file) =>
        Include().Replace(File.ReadAllText(file), include => File.ReadAllText(Path.Combine(Folder, include.Groups[1].Value)));

    private static ShaderProperty Read(Match uniform)
    {
        var kind = uniform.Groups["type"].Value switch
        {
            "sampler2D" => PropertyKind.Texture,
            "float" => PropertyKind.Number,
            "int" => PropertyKind.WholeNumber,
            "vec2" => PropertyKind.Vector2,
            "vec3" => PropertyKind.Vector3,
            _ => PropertyKind.Vector4,
        };
        Vector4 start = default;
        var numbers = Number().Matches(uniform.Groups["start"].Value);
        for (var i = 0; i < 4 && numbers.Count > 0; i++)
            start[i] = float.Parse(numbers[Math.Min(i, numbers.Count - 1)].Value, CultureInfo.InvariantCulture);
        return new ShaderProperty(uniform.Groups["name"].Value, kind, start);
    }

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>_\w+)\s*(=\s*(vec\d)?(?<start>[^;]*))?;",
        RegexOptions.Multiline | RegexOptions.ExplicitCapture)]
    private static partial Regex Uniform();

    [GeneratedRegex("""^#include "(.+)"$""", RegexOptions.Multiline)]
    private static partial Regex Include();

    [GeneratedRegex(@"-?\d*\.?\d+")]
    private static partial Regex Number();
}
