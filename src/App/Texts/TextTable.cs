using System.Text.Json;
using Fletchwise.Engine.Resources;

namespace Fletchwise.App.Texts;

/// <summary>The texts of one language by their keys.</summary>
public sealed class TextTable
{
    private static readonly JsonSerializerOptions Strict = new() { AllowDuplicateProperties = false };

    private readonly Dictionary<string, string> texts;
    private readonly TextTable? rest;

    /// <param name="json">one object: key to text</param>
    /// <param name="rest">has what this table leaves out; null: nothing has</param>
    public TextTable(string json, TextTable? rest = null)
    {
        texts = JsonSerializer.Deserialize<Dictionary<string, string>>(json, Strict)
            ?? throw new JsonException("A text table is one object.");
        this.rest = rest;
    }

    public IEnumerable<string> Keys => texts.Keys;

    /// <exception cref="ResourceDamagedException">it is missing, or no table</exception>
    public static TextTable Load(ResourceSet resources, string path, TextTable? rest = null)
    {
        try { return new(resources.Text(path) ?? throw new ResourceDamagedException(path), rest); }
        catch (JsonException exception) { throw new ResourceDamagedException(path, exception); }
    }

    /// <summary>null: the key has no text</summary>
    public string? Find(string key) => texts.GetValueOrDefault(key) ?? rest?.Find(key);

    /// <param name="arguments">fill the places {0}, {1} and so on; without any the text stays as it is written</param>
    public string Of(string key, params object?[] arguments)
    {
        var text = Find(key) ?? throw new MissingTextException(key);
        return arguments.Length == 0 ? text : string.Format(text, arguments);
    }
}
