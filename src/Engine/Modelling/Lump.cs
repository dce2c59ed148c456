/*
 * Measures the signed distance from a point to one soft shape, which Sculpture melts with others
 * into a skin and marches through for hits. IsLimb decides how the shared fields are read: Radii
 * holds an egg's three half-axes, or a limb's two end radii and a zero.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>A soft shape on a bone: an egg, or a limb that tapers from one end to the other.</summary>
internal readonly record struct Lump(int Bone, bool IsLimb, Vector3 From, Vector3 To, Vector3 Radii, Quaternion Unturn,
    float Blend, Vector3 Color)
{
    /// <summary>
    /// The conjugate undoes the turn, so Distance can measure along the egg's own axes.
    /// </summary>
    public static Lump Egg(int bone, Vector3 centre, Vector3 radii, Quaternion turn, float blend, Tint color) =>
        new(bone, false, centre, centre, radii, Quaternion.Conjugate(turn), blend, color.Rgb);

    public static Lump Limb(int bone, Vector3 from, Vector3 to, float fromRadius, float toRadius, float blend, Tint color) =>
        new(bone, true, from, to, new(fromRadius, toRadius, 0), Quaternion.Identity, blend, color.Rgb);

    public float WidestRadius => MathF.Max(Radii.X, MathF.Max(Radii.Y, Radii.Z));

    /// <summary>How far a point lies outside (+) or inside (-).</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector3 point)
    {
        if (IsLimb)
        {
            var along = To - From;
            // Clamping keeps the nearest point between the ends, which rounds them off.
            var t = Math.Clamp(Vector3.Dot(point - From, along) / along.LengthSquared(), 0, 1);
            return (point - From - along * t).Length() - float.Lerp(Radii.X, Radii.Y, t);
        }
        var scaled = Vector3.Transform(point - From, Unturn) / Radii;
        var k = scaled.Length();
        // Only an estimate unless the radii are equal: with radii of 2 and a point 3 away, k is
        // 1.5 and 1.5 * 0.5 / 0.75 gives 1. At the centre this would be 0 / 0, hence the smallest
        // radius.
        return k < 1e-4f ? -MathF.Min(Radii.X, MathF.Min(Radii.Y, Radii.Z)) : k * (k - 1) / (scaled / Radii).Length();
    }
}
