using System.Buffers.Binary;
using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Lu6DOF;

/// <summary>
/// The attitude of a controller with a gyroscope and an accelerometer: the one turns it, and gravity pulls it upright, a tenth
/// of the way in each sample, the more so the more the reading looks like gravity alone.
/// </summary>
public sealed class SixAxisFusion(Vector3 acceleratorOffset, Vector3 gyroscopeOffset, float gForce, float gyroscopeToDegree)
{
    private const float AccRange = 16, GyrRange = 2000, WordRange = 32768;
    private const double HourMilliseconds = 3_600_000;
    private const double LongestGapMilliseconds = 1000;
    private const float Pull = 0.1f;
    private const float Decay = 0.95f;

    private readonly Vector3 worldGravity = new(0, -gForce, 0);

    private double? lastMS; // null: no sample yet
    private float overallGVectorCredibility;
    private Vector3 previousAccelerator = new(0, -gForce, 0);

    public Quaternion quaternion { get; private set; } = Quaternion.Identity;

    /// <summary>Sums, free of gravity, that fade: how the controller moves, and where it came to.</summary>
    public Vector3 speed { get; private set; }

    public Vector3 locus { get; private set; }

    /// <summary>What the hand does to the controller, without gravity.</summary>
    private Vector3 accelerationNG => previousAccelerator - Quaternion.Conjugate(quaternion).Times(worldGravity);

    /// <param name="bytes">a whole frame of 20</param>
    public SixData getSixAxisByBytes(ReadOnlySpan<byte> bytes)
    {
        var (min, sec, ms) = (bytes[16], bytes[17], BinaryPrimitives.ReadInt16BigEndian(bytes[1..]));
        var now = (min * 60 + sec) * 1000.0 + ms;
        var gapMS = now - (lastMS ?? now);
        if (gapMS < 0) gapMS += HourMilliseconds;
        // Nobody knows how it turned in a pause.
        if (gapMS > LongestGapMilliseconds) gapMS = 0;
        lastMS = now;
        return new(Read(bytes[4..], AccRange), Read(bytes[10..], GyrRange) * (float)(gapMS / 1000), min, sec, ms);
    }

    public Quaternion tranUpdateData(in SixData sixData) => update(sixData.Acc, sixData.Gryo);

    public Quaternion update(Vector3 accelerator, Vector3 gyroscope)
    {
        var turn = Rotation.Euler((gyroscope + gyroscopeOffset) * gyroscopeToDegree);
        var turned = quaternion * turn;
        var acc = accelerator + acceleratorOffset;
        overallGVectorCredibility = overallGVectorCredibility * 0.3f + Credibility(acc, turn.Times(previousAccelerator)) * 0.7f;

        var inWorld = turned.Times(acc);
        var upright = Rotation.Slerp(
            Quaternion.Identity, Rotation.FromTo(inWorld, -Vector3.UnitY), overallGVectorCredibility * Pull);
        previousAccelerator = acc;
        // Rounding makes each product a little longer.
        quaternion = Quaternion.Normalize(upright * turned);

        speed = speed * Decay + accelerationNG;
        locus = speed + locus * Decay;
        return quaternion;
    }

    public void ResetToInitialRotation()
    {
        quaternion = Quaternion.Identity;
        speed = locus = Vector3.Zero;
        previousAccelerator = worldGravity;
    }

    /// <summary>1 for a reading as long as gravity that points where the last one did.</summary>
    private float Credibility(Vector3 acc, Vector3 expected)
        => 1 / (MathF.Abs(acc.Length() - gForce) / gForce * 16 + 1) / (acc.AngleTo(expected) + 1);

    private static Vector3 Read(ReadOnlySpan<byte> words, float range) => new Vector3(
        BinaryPrimitives.ReadInt16BigEndian(words),
        BinaryPrimitives.ReadInt16BigEndian(words[2..]),
        BinaryPrimitives.ReadInt16BigEndian(words[4..])) * (range / WordRange);
}
