/*
 * Picks a ready conversion in two steps: Find goes by the type code of the source, then
 * FromInteger or FromReal by that of the target. Cast<T, ToT> asks here first, and null sends it
 * on to the other finders and at last to the member rules. Enums are turned away before a code is
 * matched, because an enum reports the code of its underlying type and the delegate made for that
 * would fail the cast to Func<T, ToT>.
 */
using System.Numerics;

namespace Lu;

/// <summary>
/// The fixed conversions between the primitive number types. None of them raises: integers keep their low bits, reals
/// are truncated and clamped.
/// </summary>
internal static class PrimitiveCast
{
    /// <summary>Null: not a pair of number types.</summary>
    public static Func<T, ToT>? Find<T, ToT>() => (Func<T, ToT>?)(Type.GetTypeCode(typeof(T)) switch
    {
        _ when typeof(T).IsEnum || typeof(ToT).IsEnum => null,
        TypeCode.Double => FromReal<double>(typeof(ToT)),
        TypeCode.Single => FromReal<float>(typeof(ToT)),
        TypeCode.SByte => FromInteger<sbyte>(typeof(ToT)),
        TypeCode.Byte => FromInteger<byte>(typeof(ToT)),
        TypeCode.Int16 => FromInteger<short>(typeof(ToT)),
        TypeCode.UInt16 => FromInteger<ushort>(typeof(ToT)),
        TypeCode.Char => FromInteger<char>(typeof(ToT)),
        TypeCode.Int32 => FromInteger<int>(typeof(ToT)),
        TypeCode.UInt32 => FromInteger<uint>(typeof(ToT)),
        TypeCode.Int64 => FromInteger<long>(typeof(ToT)),
        TypeCode.UInt64 => FromInteger<ulong>(typeof(ToT)),
        _ => null,
    });

    /// <summary>
    /// Each lambda must return exactly the type its code names, since Find casts the delegate back.
    /// Narrowing drops the high bits: 300 becomes the byte 44, and -1 becomes the uint 4294967295.
    /// </summary>
    private static Delegate? FromInteger<T>(Type to) where T : IBinaryInteger<T> => Type.GetTypeCode(to) switch
    {
        TypeCode.Double => (T value) => double.CreateTruncating(value),
        // Through double: a 64-bit unsigned value is rounded twice.
        TypeCode.Single when typeof(T) == typeof(ulong) => (T value) => (float)double.CreateTruncating(value),
        TypeCode.Single => (T value) => float.CreateTruncating(value),
        TypeCode.SByte => (T value) => sbyte.CreateTruncating(value),
        TypeCode.Byte => (T value) => byte.CreateTruncating(value),
        TypeCode.Int16 => (T value) => short.CreateTruncating(value),
        TypeCode.UInt16 => (T value) => ushort.CreateTruncating(value),
        TypeCode.Char => (T value) => (char)ushort.CreateTruncating(value),
        TypeCode.Int32 => (T value) => int.CreateTruncating(value),
        TypeCode.UInt32 => (T value) => uint.CreateTruncating(value),
        TypeCode.Int64 => (T value) => long.CreateTruncating(value),
        TypeCode.UInt64 => (T value) => ulong.CreateTruncating(value),
        _ => null,
    };

    /// <summary>
    /// A float widens to double without loss, so both real types share the helpers below. Targets
    /// narrower than int are clamped to int first and then cut to their low bits, not clamped to
    /// their own range: 300.7 becomes 300 and then the byte 44.
    /// </summary>
    private static Delegate? FromReal<T>(Type to) where T : IFloatingPointIeee754<T> => Type.GetTypeCode(to) switch
    {
        TypeCode.Double => (T value) => double.CreateTruncating(value),
        TypeCode.Single => (T value) => float.CreateTruncating(value),
        TypeCode.SByte => (T value) => (sbyte)ToInt(double.CreateTruncating(value)),
        TypeCode.Byte => (T value) => (byte)(int)double.CreateTruncating(value),
        TypeCode.Int16 => (T value) => (short)ToInt(double.CreateTruncating(value)),
        TypeCode.UInt16 => (T value) => (ushort)(int)double.CreateTruncating(value),
        TypeCode.Char => (T value) => (char)(int)double.CreateTruncating(value),
        TypeCode.Int32 => (T value) => ToInt(double.CreateTruncating(value)),
        TypeCode.UInt32 => (T value) => ToUInt(double.CreateTruncating(value)),
        TypeCode.Int64 => (T value) => ToLong(double.CreateTruncating(value)),
        TypeCode.UInt64 => (T value) => ToULong(double.CreateTruncating(value)),
        _ => null,
    };

    // Positive infinity gives the minimum: stored results depend on it.
    private static int ToInt(double value) => double.IsPositiveInfinity(value) ? int.MinValue : (int)value;
    /// <summary>
    /// Only infinity takes the minimum; a finite 1e19 goes through the plain cast and clamps to the
    /// maximum.
    /// </summary>
    private static long ToLong(double value) => double.IsPositiveInfinity(value) ? long.MinValue : (long)value;

    // A negative value keeps the bits of the signed one.
    private static uint ToUInt(double value) => value < 0 ? (uint)(int)value : (uint)value;
    /// <summary>
    /// Going through long turns -1.5 into -1 and then into 18446744073709551615. Values from zero
    /// up must not take that way, as long would clamp 1e19, which ulong can hold.
    /// </summary>
    private static ulong ToULong(double value) => value < 0 ? (ulong)(long)value : (ulong)value;
}
