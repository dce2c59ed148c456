using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fletchwise.App.Server;

/// <summary>
/// Reads what another player calls himself. A game that was changed may send anything: it neither leaves its line nor colours it.
/// </summary>
internal sealed class ForeignName : JsonConverter<string>
{
    // Looks like the sign that begins a tag.
    private const char Harmless = '‹';

    public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        => string.Concat((reader.GetString() ?? "").Where(static letter => !char.IsControl(letter))).Replace('<', Harmless);

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options)
        => writer.WriteStringValue(value);
}
