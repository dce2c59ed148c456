using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Fletchwise.Engine.Storage;

/// <summary>
/// Records as plain text and back: their public fields under their names, in the order in which they are declared, without
/// blanks.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions Fields = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Fields);

    /// <summary>What the text leaves out keeps its default; null: the text is no such record.</summary>
    public static T? Read<T>(string text) where T : class => Read<T>(text, out _);

    /// <param name="isWhole">false: what is not sound was left out</param>
    public static T? Read<T>(string text, out bool isWhole) where T : class
    {
        isWhole = false;
        try { return Read(JsonNode.Parse(text.TrimStart('\uFEFF')), typeof(T), out isWhole) as T; }
        catch (JsonException) { return null; }
    }

    private static object? Read(JsonNode? node, Type type, out bool isWhole)
    {
        isWhole = true;
        try
        {
            if (node is not null && IsSound(node, type, ref isWhole)) return node.Deserialize(type, Fields);
        }
        // Also a record that names a field twice.
        catch (Exception exception) when (exception is JsonException or ArgumentException) { }

        isWhole = false;
        return null;
    }

    /// <summary>Whether it can be read as this type, once what is not sound has been taken out of it.</summary>
    private static bool IsSound(JsonNode node, Type type, ref bool isWhole)
    {
        var shape = Fields.GetTypeInfo(type);
        if (shape.Kind == JsonTypeInfoKind.Object && node is JsonObject record)
        {
            foreach (var field in shape.Properties)
            {
                // Others write null for "nothing": a number has its default then.
                if (record[field.Name] is not { } own)
                {
                    if (field.PropertyType.IsValueType) record.Remove(field.Name);
                }
                else if (!IsSound(own, field.PropertyType, ref isWhole)) Drop(record, field.Name, ref isWhole);
            }

            return true;
        }

        // In an array the places count: it is sound as a whole, or not at all.
        if (shape is { Kind: JsonTypeInfoKind.Enumerable, ElementType: { } element } && !type.IsArray && node is JsonArray list)
        {
            var areWhole = true;
            if (list.RemoveAll(own => own is null || !IsSound(own, element, ref areWhole)) > 0 || !areWhole) isWhole = false;
            return true;
        }

        if (shape is { Kind: JsonTypeInfoKind.Dictionary, ElementType: { } held } && node is JsonObject entries)
        {
            foreach (var (key, value) in entries.ToArray())
                if (value is null || !IsSound(value, held, ref isWhole)
                    || !CanRead(new JsonObject { [key] = value.DeepClone() }, type))
                    Drop(entries, key, ref isWhole);
            return true;
        }

        return CanRead(node, type);
    }

    private static void Drop(JsonObject record, string key, ref bool isWhole)
    {
        record.Remove(key);
        isWhole = false;
    }

    private static bool CanRead(JsonNode node, Type type)
    {
        if (node is JsonValue value && IsPlain(value, type)) return true;
        try { return node.Deserialize(type, Fields) is not null; }
        catch (JsonException) { return false; }
    }

    /// <summary>Seen at a glance: whole lists come thirty times a second.</summary>
    private static bool IsPlain(JsonValue value, Type type)
        => type == typeof(float) ? value.TryGetValue<float>(out _)
            : type == typeof(int) ? value.TryGetValue<int>(out _)
            : type == typeof(bool) ? value.TryGetValue<bool>(out _)
            : type == typeof(string) && value.GetValueKind() == JsonValueKind.String;

    /// <summary>null: it is no such record</summary>
    public static T? Read<T>(JsonElement element) where T : class => Read(element, typeof(T)) as T;

    /// <summary>What is not sound is left out; null: it is nothing of this type.</summary>
    public static object? Read(JsonElement element, Type type)
        => element.ValueKind == JsonValueKind.Undefined ? null : Read(JsonSerializer.SerializeToNode(element), type, out _);

    public static JsonElement ToElement(object? record) => JsonSerializer.SerializeToElement(record, Fields);

    private static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var member = type.Properties[i];
            if (member.AttributeProvider is not System.Reflection.FieldInfo) type.Properties.RemoveAt(i);

            // Others write null for "nothing": where a field can't be null, that means its default.
            else if (member is { IsSetNullable: false, Set: { } set })
                member.Set = (record, value) => { if (value is not null) set(record, value); };
        }
    }
}
