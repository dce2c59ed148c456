using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Fletchwise.App.Server;

/// <summary>
/// Reads what another player calls himself. A game that was changed may send anything: it neither leaves its line nor colours it,
/// nor pushes what stands beside it off the screen.
/// </summary>
internal sealed class ForeignName : JsonConverter<string>
{
    // Looks like the sign that begins a tag.
    private const char Harmless = '‹';

    // More than a player can type; another service may know him by a longer one.
    private const int MostLetters = 32;

    public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        => string.Concat((reader.GetString() ?? "").EnumerateRunes().Where(static letter => !Rune.IsControl(letter))
            .Take(MostLetters)).Replace('<', Harmless);

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options)
        => writer.WriteStringValue(value);
}
