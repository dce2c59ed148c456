using System.Globalization;
using System.Numerics;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>Places and turns as players' machines write them to each other, whatever language they speak.</summary>
public static class SyncDataUtil
{
    private const char Comma = ',';

    public static string NumberToStr(float number) => number.ToString("G7", CultureInfo.InvariantCulture);

    public static string Vec3ToStr(Vector3 vector) => Join(vector.X, vector.Y, vector.Z);

    public static string QuatToStr(Quaternion rotation) => Join(rotation.X, rotation.Y, rotation.Z, rotation.W);

    /// <returns>null: the text is no number that a game can use</returns>
    public static float? StrToNumber(string text)
        => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : null;

    /// <returns>null: the text is no place</returns>
    public static Vector3? StrToVec3(string text)
        => text.Split(Comma) is [var x, var y, var z, ..]
            && StrToNumber(x) is { } a && StrToNumber(y) is { } b && StrToNumber(z) is { } c
            ? new Vector3(a, b, c)
            : null;

    /// <returns>null: the text is no rotation</returns>
    public static Quaternion? StrToQuat(string text)
        => text.Split(Comma) is [var x, var y, var z, var w, ..] && StrToNumber(x) is { } a && StrToNumber(y) is { } b
            && StrToNumber(z) is { } c && StrToNumber(w) is { } d && IsTurn(new Quaternion(a, b, c, d))
            ? Quaternion.Normalize(new Quaternion(a, b, c, d))
            : null;

    public static bool IsTurn(Quaternion rotation) => rotation.LengthSquared() is > 0.9f and < 1.1f;

    private static string Join(params ReadOnlySpan<float> numbers)
    {
        var texts = new string[numbers.Length];
        for (var i = 0; i < texts.Length; i++) texts[i] = NumberToStr(numbers[i]);
        return string.Join(Comma, texts);
    }
}
