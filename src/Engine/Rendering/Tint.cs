using System.Numerics;
using System.Runtime.InteropServices;

namespace Fletchwise.Engine.Rendering;

/// <summary>A colour in four bytes, as vertices and pixels keep it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Tint(byte R, byte G, byte B, byte A = 255)
{
    public Vector3 Rgb => new(R / 255f, G / 255f, B / 255f);

    public static implicit operator Tint(string hex) => (Tint)(Color)hex;
    public static implicit operator Color(Tint t) => new(t.R / 255f, t.G / 255f, t.B / 255f, t.A / 255f);
    public static explicit operator Tint(Color c) => new(ToByte(c.R), ToByte(c.G), ToByte(c.B), ToByte(c.A));

    public static Tint From(Vector3 rgb, float alpha = 1) => new(ToByte(rgb.X), ToByte(rgb.Y), ToByte(rgb.Z), ToByte(alpha));
    public static Tint Mix(Tint a, Tint b, float t) => From(Vector3.Lerp(a.Rgb, b.Rgb, Math.Clamp(t, 0, 1)));

    public Tint Lit(float factor) => From(Rgb * factor, A / 255f);
    public Tint WithAlpha(byte alpha) => this with { A = alpha };

    /// <summary>Clamped to 0..1; halves go to the even byte.</summary>
    public static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
