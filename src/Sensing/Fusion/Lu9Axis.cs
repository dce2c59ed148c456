/*
 * Wraps the bridge for callers that use the engine's vectors, and keeps the zero attitude as text
 * between runs. Saving and loading go through delegates, so the caller chooses the storage; each
 * direction is a JSON array of three numbers under its own key. State and Vector3D fix the memory
 * layout of the values that pass through the bridge.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Lu.Bow;

/// <summary>The attitude from calibrated samples, and a zero attitude that outlives the run.</summary>
public sealed class Lu9Axis
{
    public Lu9AxisCSBridge axisCSBridge { get; } = new();

    public Quaternion update(Vector3 AccOld, Vector3 GyrOld, Vector3 MagOld, long TimeGapOld)
        => axisCSBridge.Update_f(AccOld, GyrOld, MagOld, TimeGapOld);

    public void setIdentity() => axisCSBridge.SetIdentity();
    public Vector3 getAccIdentity() => axisCSBridge.GetAccIdentity_f();
    public Vector3 getMagIdentity() => axisCSBridge.GetMagIdentity_f();
    public void setAccIdentity(Vector3 value) => axisCSBridge.SetAccIdentity(new(value));
    public void setMagIdentity(Vector3 value) => axisCSBridge.SetMagIdentity(new(value));
    public Vector3 getGyrOld() => axisCSBridge.GetGyrOld_f();
    public State getLastState() => axisCSBridge.GetLastState_f();

    /// <param name="store">Takes a key and its text.</param>
    public void SaveIdentity(Action<string, string> store)
    {
        store("MagIdentity", ToText(getMagIdentity()));
        store("AccIdentity", ToText(getAccIdentity()));
    }

    /// <param name="stored">The text under a key; empty: none.</param>
    public void LoadIdentity(Func<string, string> stored)
    {
        try
        {
            // Each half takes effect as soon as it is read. If the second text is broken, the
            // first half stays set.
            if (stored("MagIdentity") is { Length: > 0 } mag) setMagIdentity(ToVector(mag));
            if (stored("AccIdentity") is { Length: > 0 } acc) setAccIdentity(ToVector(acc));
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            Lu.Log($"The zero attitude could not be read: {exception.Message}");
        }
    }

    public void SetIdentityAndSave(Action<string, string> store)
    {
        // Must come before saving, which reads the zero attitude back. Without any sample it
        // changes nothing, and the present one is saved.
        setIdentity();
        SaveIdentity(store);
    }

    private static string ToText(Vector3 v) => JsonSerializer.Serialize(new[] { v.X, v.Y, v.Z });

    private static Vector3 ToVector(string text) => new(JsonSerializer.Deserialize<float[]>(text));

    /// <summary>The newest state as a native library lays it out.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    public struct State
    {
        /// <summary>
        /// The order of the fields is the layout. Each consists of 4-byte parts, so the struct
        /// takes 104 bytes without gaps.
        /// </summary>
        public int TimeGap;
        public Vector3 Acc;
        public Vector3 AccSmooth;
        public float AccVariance;
        public Vector3 Gyr;
        public Vector3 Mag;
        public Vector3 MagSmooth;
        public Quaternion Qua;
        public Quaternion QuaSmooth;
        public float Variance;
    }

    /// <summary>
    /// Three doubles in a row, 24 bytes. A float fits into a double exactly, so ToVector3 gives
    /// back the vector it was made from.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    public readonly struct Vector3D(Vector3 v)
    {
        public readonly double x = v.X;
        public readonly double y = v.Y;
        public readonly double z = v.Z;

        internal Vector3 ToVector3() => new((float)x, (float)y, (float)z);
    }
}
