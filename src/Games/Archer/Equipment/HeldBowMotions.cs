using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>The clips of arm and bow: nock, hold, draw, let go. Both have the same lengths: the game counts on them.</summary>
internal static class HeldBowMotions
{
    private const float NockSeconds = 0.8f, HoldSeconds = 1, DrawSeconds = 0.4f, ReleaseSeconds = 0.35f;
    private const float FullDraw = 0.92f;

    // The bow comes up from below with the new arrow, and leaps after it when it has left.
    private const float LeapSeconds = 0.07f;
    private static readonly Vector3 lowered = new(0.05f, -0.22f, -0.04f), leap = new(0.02f, -0.055f, 0.2f);

    public static Motion[] OfArm() =>
    [
        new("Nock", NockSeconds)
        {
            Move = static (arm, time) => arm.LocalPosition = lowered * (1 - Ease.InOutSine(time / NockSeconds)),
        },
        new("Hold", HoldSeconds),
        new("Draw", DrawSeconds) { Move = static (arm, _) => arm.LocalPosition = Vector3.Zero },
        new("Release", ReleaseSeconds)
        {
            Move = static (arm, seconds) =>
                arm.LocalPosition = leap * Ease.OutCubic(MathF.Min(seconds / LeapSeconds, 1)) + Tremble(seconds),
        },
    ];

    public static Motion[] OfBow() =>
    [
        new("Nock", NockSeconds) { Move = static (bow, seconds) => Bend(bow, 0, hasArrow: seconds > NockSeconds / 2) },
        new("Hold", HoldSeconds),
        new("Draw", DrawSeconds)
        {
            Move = static (bow, seconds) => Bend(bow, FullDraw * Ease.OutCubic(seconds / DrawSeconds), hasArrow: true),
        },
        new("Release", ReleaseSeconds) { Move = static (bow, seconds) => Bend(bow, Swing(seconds), hasArrow: false) },
    ];

    /// <summary>The blow of the string runs through the arm.</summary>
    private static Vector3 Tremble(float seconds)
        => new Vector3(0.006f, 0.004f, 0) * (MathF.Exp(-seconds * 14) * MathF.Sin(seconds * 110));

    /// <summary>The string comes to rest a moment after the arrow has left it.</summary>
    private static float Swing(float seconds) => 0.12f * MathF.Exp(-seconds * 12) * MathF.Abs(MathF.Cos(seconds * 60));

    private static void Bend(Transform bow, float draw, bool hasArrow)
    {
        if (bow.GameObject.Get<HeldBow>() is not { } held) return;
        held.Draw = draw;
        held.HasArrow = hasArrow;
    }
}
