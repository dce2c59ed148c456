using System.Text.Encodings.Web;
using System.Text.Json;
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
    public static T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text, Fields); }
        catch (JsonException) { return null; }
    }

    /// <summary>null: it is no such record</summary>
    public static T? Read<T>(JsonElement element) where T : class => Read(element, typeof(T)) as T;

    /// <summary>null: it is nothing of this type</summary>
    public static object? Read(JsonElement element, Type type)
    {
        if (element.ValueKind is JsonValueKind.Undefined or JsonValueKind.Null) return null;
        try { return element.Deserialize(type, Fields); }
        catch (JsonException) { return null; }
    }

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
