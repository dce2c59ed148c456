using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Device.Diagnosis;

/// <summary>What accelerometer and magnetometer read, as needles along the controller's own axes.</summary>
internal sealed class TestVector : Billboard
{
    private const float MetersPerUnit = 0.5f, HalfWidth = 0.008f, TipMeters = 0.025f;

    private static readonly Tint accColor = new(27, 111, 181), magColor = new(191, 69, 23);

    private Vector3 acc, mag;

    /// <summary>In g.</summary>
    public void SetAcc(Vector3 reading) => acc = reading;

    /// <summary>The earth's field has a length of one.</summary>
    public void SetMag(Vector3 reading) => mag = reading;

    public override void Fill(QuadList quads, in Eye eye)
    {
        AddNeedle(quads, eye, acc, accColor);
        AddNeedle(quads, eye, mag, magColor);
    }

    private void AddNeedle(QuadList quads, in Eye eye, Vector3 reading, Tint color)
    {
        var (root, tip) = (Transform.Position, Transform.Position + reading * MetersPerUnit);
        quads.AddBand(eye, root, tip, HalfWidth, HalfWidth, QuadShape.Plain, color, color);
        quads.Add(eye, tip, TipMeters, 0, QuadShape.Drop, color);
    }
}
