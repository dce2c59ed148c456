using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Storage;

/// <summary>Small values that outlive the run, under their keys, in a file that is written whole or not at all.</summary>
public sealed class Store
{
    // Long enough for a slider to come to rest, short enough for whoever pulls the plug after a new best score.
    private const double PatienceSeconds = 2;

    private static readonly TimeSpan MostAtTheEnd = TimeSpan.FromSeconds(10);

    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    private readonly SortedDictionary<string, object> values = new(StringComparer.Ordinal);
    private readonly StoreFile? file; // null: nothing outlives the run
    private readonly Log log;
    private readonly bool isReadOnly;
    private Task<bool> writing = Task.FromResult(true);
    private bool isChanged;
    private double nextSeconds;

    /// <param name="path">null: nothing outlives the run</param>
    /// <param name="isReadOnly">what is there is read, and stays as it is</param>
    public Store(string? path, Log log, bool isReadOnly = false)
    {
        this.log = log;
        this.isReadOnly = isReadOnly;
        if (path is null) return;
        file = new StoreFile(path, log, isReadOnly);
        if (file.Read() is { } bytes) Load(bytes);
    }

    /// <summary>The first thing that went wrong in this run.</summary>
    public StoreFault Fault => file?.Fault ?? StoreFault.None;

    /// <summary>No secret can be opened now, but perhaps in a moment, or in the next run.</summary>
    public bool AreSecretsStuck => file is { Safe.IsStuck: true };

    public IEnumerable<string> Keys => values.Keys;

    public bool Has(string key) => values.ContainsKey(key);

    public int Whole(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int whole ? whole : otherwise;

    public float Number(string key, float otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        float number => number,
        int whole => whole,
        _ => otherwise,
    };

    public string Text(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    /// <summary>What was kept with <see cref="SetRecord"/>, as far as it is sound; null: there is nothing.</summary>
    public T? Record<T>(string key) where T : class
    {
        if (Text(key) is not { Length: > 0 } text) return null;

        var record = Json.Read<T>(text, out var isWhole);
        if (isWhole) return record;
        DropDamaged(key);
        if (record is not null) SetRecord(key, record);
        return record;
    }

    /// <summary>For whoever finds that nobody can use a value any more: it stays in a copy of the file.</summary>
    public void DropDamaged(string key)
    {
        file?.TellDamage($"'{key}'");
        Delete(key);
    }

    /// <summary>As <see cref="Text"/>, for what nobody may read in the file. One that can't be opened any more is gone.</summary>
    public string Secret(string key) => (file is null ? Text(key) : file.Safe.Open(Text(key))) ?? "";

    public void Set(string key, int value) => Put(key, value);

    public void Set(string key, float value) => Put(key, value);

    public void Set(string key, string value) => Put(key, value);

    public void SetRecord<T>(string key, T record) where T : class => Put(key, Json.Write(record));

    public void SetSecret(string key, string value)
    {
        if (Secret(key) == value && value != "") return;
        // What is never written needs no lock.
        Put(key, file is null || isReadOnly ? value : file.Safe.Lock(value));
    }

    public void Copy(string key, string to) => Put(to, values[key]);

    public void Delete(string key) => isChanged |= values.Remove(key);

    public void DeleteAll()
    {
        values.Clear();
        isChanged = true;
    }

    /// <summary>Begins to write what has changed, as soon as the disk is free. Each change of the scene does it too.</summary>
    public void Save()
    {
        if (file is null) return;
        if (!writing.IsCompleted)
        {
            nextSeconds = 0;
            return;
        }

        isChanged |= !writing.Result;
        if (!isChanged) return;

        isChanged = false;
        var bytes = JsonSerializer.SerializeToUtf8Bytes(values, Readable);
        // A disk can take its time: the game goes on.
        writing = Task.Run(() => file.TryWrite(bytes));
    }

    /// <summary>Returns when all that has changed is written. The end of the stage does it too.</summary>
    public void Flush()
    {
        var isDone = writing.Wait(MostAtTheEnd);
        Save();
        if (!isDone || !writing.Wait(MostAtTheEnd)) log.Error("The disk doesn't answer: what was set last is lost");
    }

    /// <summary>In each frame: what has changed is written a moment later.</summary>
    internal void Tend(double seconds)
    {
        if (file is null) return;
        if (!isChanged && writing is not { IsCompleted: true, Result: false }) nextSeconds = seconds + PatienceSeconds;
        else if (seconds >= nextSeconds)
        {
            nextSeconds = seconds + PatienceSeconds;
            Save();
        }
    }

    private void Put(string key, object value)
    {
        if (value.Equals(values.GetValueOrDefault(key))) return;
        values[key] = value;
        isChanged = true;
    }

    private void Load(byte[] bytes)
    {
        var text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        if (TryTake(text)) return;

        // Each value has a line of its own: a broken one takes no other with it.
        foreach (var line in text.Split('\n')) TryTake($"{{{line.Trim().TrimEnd(',')}}}");
        isChanged = true;
        file?.TellDamage("Something");
    }

    /// <returns>false: not all of it could be taken</returns>
    private bool TryTake(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            var isWhole = true;
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                var value = entry.Value;
                if (value.ValueKind == JsonValueKind.String) values[entry.Name] = value.GetString() ?? "";
                else if (value.ValueKind != JsonValueKind.Number) isWhole = false;
                else if (value.TryGetInt32(out var whole)) values[entry.Name] = whole;
                else values[entry.Name] = value.GetSingle();
            }

            return isWhole;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException) { return false; }
    }
}
