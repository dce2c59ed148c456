using System.Text.Json.Nodes;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Staging;

/// <summary>Damages what is sound, as bad disks, bad radios and bad people do.</summary>
public sealed class Vandal(Dice dice)
{
    private const int MostWounds = 4;

    private static readonly string[] nasty =
    [
        "null", "true", "0", "-1", "-0.5", "2147483647", "2147483648", "1e39", "1e-39", "\"\"", "\"NaN\"", "\"-Infinity\"",
        "\"{0}\"", "\"弓\\n\\u0000\"", "[]", "{}", "[null]", "[[]]", "[1,2]", "{\"id\":null}",
    ];

    /// <summary>Some bytes turned, lost, doubled or cut off.</summary>
    public byte[] Damage(ReadOnlySpan<byte> sound)
    {
        var bytes = new List<byte>(sound.ToArray());
        for (var wounds = dice.Whole(1, MostWounds); wounds > 0 && bytes.Count > 0; wounds--)
        {
            var place = dice.Whole(0, bytes.Count);
            var length = dice.Whole(1, Math.Min(bytes.Count - place, 64) + 1);
            switch (dice.Whole(0, 5))
            {
                case 0: bytes[place] ^= (byte)(1 << dice.Whole(0, 8)); break;
                case 1: bytes[place] = dice.Pick<byte>([0, 1, 0x7F, 0x80, 0xFF]); break;
                case 2: bytes.RemoveRange(place, length); break;
                case 3: bytes.InsertRange(place, bytes.GetRange(place, length)); break;
                default: bytes.RemoveRange(place, bytes.Count - place); break;
            }
        }

        return [.. bytes];
    }

    /// <summary>One value of a record gives way to one that nobody expects there, or is missing.</summary>
    /// <returns>the record, and what was done to it</returns>
    public (string Json, string Deed) DamageRecord(string json)
    {
        var record = JsonNode.Parse(json) ?? throw new ArgumentException("There is no record to damage.");

        var places = new List<JsonNode>();
        Gather(record);
        if (places.Count == 0) return (json, "nothing");

        var place = dice.Pick(places);
        var (path, value) = (place.GetPath(), dice.Whole(0, 4) > 0 ? Value() : null);
        if (value is not null) place.ReplaceWith(JsonNode.Parse(value));
        else if (place.Parent is JsonArray list) list.Remove(place);
        else place.Parent?.AsObject().Remove(place.GetPropertyName());
        return (record.ToJsonString(), value is null ? $"no {path}" : $"{path} = {value}");

        void Gather(JsonNode node)
        {
            var parts = node switch
            {
                JsonObject fields => fields.Select(static field => field.Value),
                JsonArray list => list,
                _ => [],
            };
            foreach (var part in parts.OfType<JsonNode>())
            {
                places.Add(part);
                Gather(part);
            }
        }
    }

    /// <summary>As JSON.</summary>
    public string Value() => dice.Pick(nasty);
}
