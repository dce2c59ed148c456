/*
 * Turns objects into JSON text and back through two dictionaries of converters keyed by type. The
 * constructor registers the plain types; a class has to be registered with InitJsonClass before a
 * value of it is written or read, also where it is only a member of another class. Both directions
 * recurse: a registered class goes through its listed members, and each value passes through
 * ToJTokenByImporter or ParseByExporter again. One-dimensional arrays need no registration of
 * their own as long as their element type has one.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lu.Calibration;

/// <summary>
/// Writes objects as JSON and reads them back, by lists of member names. A type without a registration fails, and so does
/// a text that lacks a listed member. An importer takes an object into JSON, an exporter out of it.
/// </summary>
public class CustomJson
{
    private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Applies to a double wherever it stands, also inside double[][]: 3 is written as 3.0, while a
    /// float 3 stays 3.
    /// </summary>
    private static readonly JsonSerializerOptions Numbers = new() { Converters = { new PointedDouble() } };

    /// <summary>
    /// Looked up by the exact run-time type of the value, so an object of a derived class does not
    /// find the entry of its base class.
    /// </summary>
    private readonly Dictionary<Type, Func<object, JsonNode?>> importerDict = [];
    private readonly Dictionary<Type, Func<JsonNode, object>> exporterDict = [];
    /// <summary>
    /// Tells a string member from a string? member, which the member's type alone cannot; Read
    /// relies on it.
    /// </summary>
    private readonly NullabilityInfoContext nullability = new();

    public CustomJson()
    {
        InitPlain<short>();
        InitPlain<int>();
        InitPlain<long>();
        InitPlain<float>();
        InitPlain<double>();
        InitPlain<bool>();
        // Registered whole, because the array branches look up just the element type, and double[]
        // has no entry.
        InitPlain<double[][]>();
        // Reading looks up the declared type and needs this entry. Writing a bool? member does
        // not: boxed, it is a plain bool or null.
        InitPlain<bool?>();
    }

    public void InitJsonClass<T>(Func<T> factory, params string[] props) where T : class
        => InitJsonClass(
            value =>
            {
                var json = new JsonObject();
                FetchJsonProperties(json, value, props);
                return json;
            },
            json =>
            {
                var value = factory();
                FetchFieldValues(value, json.AsObject(), props);
                return value;
            });

    public void InitJsonClass<T>(Func<T, JsonNode?> importer, Func<JsonNode, T> exporter) where T : notnull
    {
        // Add throws if the type is registered already, so a plain type from the constructor
        // cannot be registered anew.
        exporterDict.Add(typeof(T), json => exporter(json));
        importerDict.Add(typeof(T), value => importer((T)value));
    }

    public string Stringify(object? o) => ToJTokenByImporter(o)?.ToJsonString() ?? "null";

    public T? Parse<T>(string text) => ParseByExporter<T>(JsonNode.Parse(text));

    public T? ParseByExporter<T>(JsonNode? json) => (T?)ParseByExporter(json, typeof(T));

    public JsonNode? ToJTokenByImporter(object? o)
    {
        if (o is null) return null;
        if (importerDict.TryGetValue(o.GetType(), out var importer)) return importer(o);
        if (o is not Array array || !o.GetType().IsSZArray) throw Missing(o.GetType(), "Importer");

        var element = o.GetType().GetElementType() ?? typeof(object);
        if (!importerDict.TryGetValue(element, out importer)) throw Missing(element, "Importer");
        var json = new JsonArray();
        foreach (var item in array) json.Add(importer(item));
        return json;
    }

    public object? ParseByExporter(JsonNode? json, Type type)
    {
        // A JSON null is a null node, whatever the type. Whether a member may take it is decided
        // in Read.
        if (json is null) return null;
        if (exporterDict.TryGetValue(type, out var exporter)) return exporter(json);
        if (!type.IsSZArray || type.GetElementType() is not { } element || !exporterDict.TryGetValue(element, out exporter))
            throw Missing(type, "Exporter");

        var items = json.AsArray();
        var array = Array.CreateInstance(element, items.Count);
        // Items go through ParseByExporter again and not straight to the exporter, because an item
        // may be null and an exporter expects a node.
        for (var i = 0; i < items.Count; i++) array.SetValue(ParseByExporter(items[i], element), i);
        return array;
    }

    public void FetchJsonProperties(JsonObject target, object fromObject, IEnumerable<string> propertyNames)
    {
        foreach (var name in propertyNames)
            target[name] = ToJTokenByImporter(Find(fromObject, name) switch
            {
                FieldInfo field => field.GetValue(fromObject),
                PropertyInfo property => property.GetValue(fromObject),
                _ => null,
            });
    }

    public void FetchFieldValues(object target, JsonObject fromJson, IEnumerable<string> fieldNames)
    {
        foreach (var name in fieldNames)
        {
            // A missing name fails here, but a name with a JSON null passes and reaches Read as
            // null.
            if (!fromJson.TryGetPropertyValue(name, out var json)) throw new JsonException($"The record lacks \"{name}\".");
            switch (Find(target, name))
            {
                case FieldInfo field:
                    field.SetValue(target, Read(json, name, field.FieldType, nullability.Create(field)));
                    break;
                case PropertyInfo property:
                    property.SetValue(target, Read(json, name, property.PropertyType, nullability.Create(property)));
                    break;
            }
        }
    }

    protected static JsonNode? ToJson<T>(T value) => JsonSerializer.SerializeToNode(value, Numbers);

    protected static T FromJson<T>(JsonNode json)
        => json.Deserialize<T>(Numbers) ?? throw new JsonException($"The record holds no {typeof(T).Name} where it should.");

    private void InitPlain<T>()
    {
        exporterDict.Add(typeof(T), json => FromJson<T>(json) ?? throw new JsonException());
        importerDict.Add(typeof(T), value => ToJson((T)value));
    }

    private object? Read(JsonNode? json, string name, Type type, NullabilityInfo member)
    {
        var value = ParseByExporter(json, type);
        // Reflection would store a null in an int member as 0 without a word. Value types other
        // than Nullable count as NotNull, so they are caught here too.
        if (value is null && member.WriteState == NullabilityState.NotNull)
            throw new JsonException($"The record holds nothing under \"{name}\".");
        return value;
    }

    /// <summary>
    /// A field wins over a property of the same name, and case matters. Private members of a base
    /// class are not found, since reflection does not return them through the derived type.
    /// </summary>
    private static MemberInfo Find(object target, string name)
        => target.GetType().GetField(name, AnyInstance)
           ?? (MemberInfo?)target.GetType().GetProperty(name, AnyInstance)
           ?? throw new MissingMemberException($"获取PropertyInfo[{name}]失败");

    private static NotSupportedException Missing(Type type, string converter) => new($"缺少Type<{type.Name}>的{converter}");
}
