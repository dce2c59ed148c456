using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>
/// A cord on the barrel that burns down to the next shot, louder and louder. It is larger than life: the boat is far away.
/// </summary>
public sealed class Fuse : Billboard
{
    private const float BurnSeconds = 2, Size = 1.4f, CordWidth = 0.055f;
    private const float GlowMeters = 4.2f, HeartMeters = 1.9f, SparkMeters = 4.8f, SparkWidth = 0.45f;
    private const float QuietWhenLit = 0.7f;
    private const int Steps = 8, Sparks = 6;

    // In the measure of the barrel.
    private static readonly Vector3 vent = new(0, 0.25f, -0.40f);

    private static readonly Tint cord = "#4A2E1C", glow = "#FF5A10E0", heart = "#FFF2A0", spark = "#FF7A10", tip = "#FFC93C";

    private float age;

    public required CannonController CannonParent { private get; init; }

    public required CannonFireBehavior Barrel { private get; init; }

    public required SoundSource Hiss { private get; init; }

    /// <summary>How much of it there is: 1 until it is lit, 0 when the powder burns.</summary>
    public float Left => !CannonParent.IsManned ? 1
        : Barrel.IsPowderBurning ? 0
        : Math.Clamp(MathF.Max(CannonParent.SecondsToShot, Barrel.SecondsToRest) / BurnSeconds, 0, 1);

    public override void Fill(QuadList quads, in Eye eye)
    {
        var left = Left;
        if (left <= 0) return;
        for (var i = 0; i < Steps; i++)
            quads.AddBand(eye, At(left * i / Steps), At(left * (i + 1) / Steps), Width(), Width(), QuadShape.Plain, cord, cord);
        if (left < 1) Burn(quads, eye, At(left));

        float Width() => CordWidth * Transform.Scale.X;
    }

    protected override void OnFrame()
    {
        age += Clock.FrameSeconds;
        var left = Left;
        var isHeard = left is > 0 and < 1 && Clock.Scale > 0 && UserSettings.ins.openEffect;
        if (isHeard) Hiss.Volume = 1 - left * QuietWhenLit;
        if (isHeard == Hiss.IsPlaying) return;
        if (isHeard) Hiss.Play();
        else Hiss.Stop();
    }

    private void Burn(QuadList quads, in Eye eye, Vector3 end)
    {
        var flicker = 1 + 0.18f * MathF.Sin(age * 47) + 0.12f * MathF.Sin(age * 71);
        quads.Add(eye, end, GlowMeters * flicker, 0, QuadShape.Puff, glow);
        for (var i = 0; i < Sparks; i++)
        {
            // Each flies out again and again, another way each time.
            var flight = age * 5 + i / (float)Sparks;
            var (sin, cos) = MathF.SinCos(MathF.Floor(flight) * 2.4f + i * MathF.Tau / Sparks);
            var way = (eye.Right * cos + eye.Up * sin) * SparkMeters;
            var share = flight % 1;
            quads.AddBand(eye, end + way * share, end + way * share * 0.5f, SparkWidth, 0, QuadShape.Plain, spark, tip);
        }

        quads.Add(eye, end, HeartMeters * flicker, 0, QuadShape.Puff, heart);
    }

    /// <summary>Up from the vent, and over to the side where no sail hangs.</summary>
    private Vector3 At(float share)
        => Transform.ToWorld(vent + new Vector3(-0.45f * share * share, MathF.Sin(share * 2.1f), -0.1f * share) * Size);
}
