using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What the parts are about that go between a game and its server: "&gt; pkComp.randomMatch" where the game says it, "&lt; 101"
/// where the server does.
/// </summary>
internal sealed class PartNames
{
    private const int Text = 1, Close = 8, Ping = 9, Pong = 10;

    private readonly ConcurrentDictionary<string, string> questions = [];

    /// <summary>Several may have come together.</summary>
    public List<string> Read(ReadOnlySpan<byte> part)
    {
        if (part[0] < 128) return [Page(Encoding.UTF8.GetString(part))];
        var names = new List<string>();
        try { while (part.Length > 1) names.Add(Next(ref part)); }
        // On a busy machine more comes than is read at once: then a part begins or ends in the middle of a message.
        catch (Exception cut) when (cut is JsonException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            names.Add("half a message");
        }

        return names;
    }

    private static string Page(string text) => text.Split(' ') switch
    {
        ["GET" or "POST", var path, ..] => "> " + path.Split('?')[0],
        [var version, var status, ..] when version.StartsWith("HTTP/") => "< " + status,
        _ => "the rest of a page",
    };

    /// <param name="part">without it afterwards</param>
    private string Next(ref ReadOnlySpan<byte> part)
    {
        var (kind, isMasked, length, start) = (part[0] & 15, part[1] > 127, part[1] & 127, 2);
        if (length == 126) (length, start) = (part[2] << 8 | part[3], 4);
        else if (length == 127) (length, start) = (part[6] << 24 | part[7] << 16 | part[8] << 8 | part[9], 10);
        var mask = isMasked ? part.Slice(start, 4).ToArray() : new byte[4];
        if (isMasked) start += 4;
        var text = part.Slice(start, length).ToArray();
        for (var i = 0; i < length; i++) text[i] ^= mask[i % 4];
        part = part[(start + length)..];
        return (isMasked ? "> " : "< ") + kind switch
        {
            Text => Message(JsonDocument.Parse(text).RootElement),
            Close => "goodbye",
            Ping => "ping",
            Pong => "pong",
            _ => $"frame {kind}",
        };
    }

    private string Message(JsonElement message)
    {
        var (name, values) = (message.GetProperty("func").GetString() ?? "", message.GetProperty("args"));
        var number = message.TryGetProperty("uuid", out var uuid) ? uuid.GetString() ?? "" : "";
        if (number != "" && name != "") questions[number] = name;
        else if (number != "") return "answer to " + questions.GetValueOrDefault(number);
        return name is "UploadPKGameData" or "OnReceivePKGameData"
            ? $"{values[0]}{(values[1].ToString().Contains("\"gameEnd\":true") ? " at the end" : "")}"
            : name;
    }
}
