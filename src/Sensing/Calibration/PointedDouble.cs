/*
 * Converts doubles for CustomJson; NaN and the infinities, for which JSON has no number, travel as
 * strings that Read parses back.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lu.Calibration;

/// <summary>Writes a whole double with a decimal point, as recorded calibrations have it.</summary>
internal sealed class PointedDouble : JsonConverter<double>
{
    public override double Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        => reader.TokenType == JsonTokenType.String
            ? double.Parse(reader.GetString() ?? "", CultureInfo.InvariantCulture)
            : reader.GetDouble();

    public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options)
    {
        // 3 becomes 3.0 and 0.5 stays as it is. 1E+20 must stay too, since 1E+20.0 is no JSON
        // number.
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        if (!double.IsFinite(value)) writer.WriteStringValue(text);
        else writer.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
    }
}
