using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Storage;

/// <summary>Small values that outlive the run, under their keys, in a file that is written whole or not at all.</summary>
public sealed class Store
{
    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    private readonly string path;
    private readonly Log log;
    private readonly Safe safe;
    private bool isChanged;
    private bool hasFailed;

    public Store(string path, Log log)
    {
        this.path = path;
        this.log = log;
        safe = new Safe(Path.ChangeExtension(path, "key"));
        if (File.Exists(path)) Load();
    }

    public bool Has(string key) => values.ContainsKey(key);

    public int Whole(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int whole ? whole : otherwise;

    public float Number(string key, float otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        float number => number,
        int whole => whole,
        _ => otherwise,
    };

    public string Text(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    /// <summary>As <see cref="Text"/>, for what nobody may read in the file. One that can't be opened any more is gone.</summary>
    public string Secret(string key) => safe.Open(Text(key)) ?? "";

    public void Set(string key, int value) => Put(key, value);

    public void Set(string key, float value) => Put(key, value);

    public void Set(string key, string value) => Put(key, value);

    public void SetSecret(string key, string value)
    {
        if (Secret(key) == value && value != "") return;
        try { Put(key, safe.Lock(value)); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"'{key}' can't be locked and is not kept: {exception.Message}");
            Delete(key);
        }
    }

    public void Delete(string key) => isChanged |= values.Remove(key);

    public void DeleteAll()
    {
        values.Clear();
        isChanged = true;
    }

    /// <summary>Writes what has changed. Each change of the scene and the end of the stage do it too.</summary>
    public void Flush()
    {
        if (!isChanged) return;
        try
        {
            PrivateFile.Replace(path, JsonSerializer.SerializeToUtf8Bytes(values, Readable));
            isChanged = hasFailed = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Once: on a full disk every slider that moves would say it again.
            if (!hasFailed)
                log.Error($"Settings can't be saved to '{path}' and are lost when the game ends: {exception.Message}");
            hasFailed = true;
        }
    }

    private void Put(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key))) return;
        values[key] = value;
        isChanged = true;
    }

    private void Load()
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                var value = entry.Value;
                if (value.ValueKind == JsonValueKind.String) values[entry.Name] = value.GetString() ?? "";
                else if (value.TryGetInt32(out var whole)) values[entry.Name] = whole;
                else values[entry.Name] = value.GetSingle();
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"Settings can't be read from '{path}': {exception.Message}");
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException)
        {
            var kept = TryKeepDamaged() ? "a copy is kept beside them and " : "";
            log.Error($"The settings in '{path}' are damaged: {kept}what is left is used ({exception.Message})");
        }
    }

    /// <summary>So that somebody can still save by hand what the game can't read.</summary>
    private bool TryKeepDamaged()
    {
        try
        {
            File.Copy(path, path + ".broken", overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return false; }
    }
}
