using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Models;

/// <summary>How monsters move. Each of them has the pose of a moment, in seconds from its beginning.</summary>
public static class MonsterGaits
{
    public const float BornSeconds = 1.1f, AttackSeconds = 1.2f, StrikeSeconds = 0.62f, JumpSeconds = 1.3f, DeathSeconds = 1.4f;

    /// <summary>How far a hit that ends it throws it back.</summary>
    private const float ThrownMeters = 0.9f;

    /// <summary>Breathes, and looks for somebody to annoy.</summary>
    public static void Stand(Pose pose, float seconds)
    {
        Look(pose, seconds);
        pose.Turn("body", 2 * MathF.Sin(seconds * 3), 0, 2 * MathF.Sin(seconds * 1.5f));
        foreach (var (side, x) in Side.Both) pose.Turn("arm", side, 0, 0, x * 6 * MathF.Sin(seconds * 3));
    }

    /// <summary>Waddles along with its chin up.</summary>
    public static void March(Pose pose, float seconds)
    {
        var wave = MathF.Sin(seconds * 7);
        Look(pose, seconds);
        pose.Turn("body", 5, 0, 7 * wave);
        pose.Lift = 0.06f * MathF.Abs(wave);
        foreach (var (side, x) in Side.Both) pose.Turn("leg", side, 32 * wave * x).Turn("arm", side, -24 * wave * x - 8);
    }

    /// <summary>Without its armour it runs for it: leaning forward, both arms in the air.</summary>
    public static void Rush(Pose pose, float seconds)
    {
        var wave = MathF.Sin(seconds * 12);
        Look(pose, seconds);
        pose.Turn("body", 16, 0, 9 * wave).Turn("jaw", 14);
        pose.Lift = 0.12f * MathF.Abs(wave);
        foreach (var (side, x) in Side.Both)
            pose.Turn("leg", side, 44 * wave * x).Turn("arm", side, -20 * wave * x, 0, x * (70 + 10 * wave));
    }

    /// <summary>Waves its flag and bounces on the spot; now and then it leans back and laughs.</summary>
    public static void Taunt(Pose pose, float seconds)
    {
        float bounce = MathF.Abs(MathF.Sin(seconds * 4)), swing = MathF.Sin(seconds * 4);
        var laugh = Noise.Step(0.2f, 0.7f, MathF.Sin(seconds * 0.9f));
        Look(pose, seconds);
        pose.Turn("body", -10 * laugh, 8 * MathF.Sin(seconds), 8 * swing).Turn("jaw", 10 + 8 * laugh * MathF.Sin(seconds * 22));
        pose.Turn("arm", "R", -10, 0, 30 + 22 * swing).Turn("arm", "L", -20 - 50 * laugh, 0, -20 - 30 * bounce);
        pose.Lift = 0.10f * bounce;
    }

    /// <summary>Digs itself out of the sand.</summary>
    public static void Born(Pose pose, float seconds)
    {
        var t = Math.Clamp(seconds / BornSeconds, 0, 1);
        pose.Clear();
        pose.Lift = -1.5f * (1 - Noise.Step(0, 0.6f, t)) + 0.5f * MathF.Sin(MathF.PI * Math.Clamp((t - 0.4f) / 0.6f, 0, 1));
        pose.Turn("body", 0, 260 * (1 - Noise.Ease(t)));
        foreach (var (side, x) in Side.Both) pose.Turn("arm", side, 0, 0, x * 110 * (1 - Noise.Step(0.6f, 1, t)));
    }

    /// <summary>A cut from above.</summary>
    public static void Slash(Pose pose, float seconds)
    {
        var (raise, strike) = Blow(seconds);
        pose.Clear();
        pose.Turn("body", -12 * raise + 26 * strike, -14 * raise + 20 * strike).Turn("jaw", 12 * raise);
        pose.Turn("arm", "R", -120 * raise + 40 * strike).Turn("arm", "L", 20 * raise, 0, -20 * raise);
        pose.Lift = 0.10f * raise;
    }

    /// <summary>Round its own axis, with all its weight.</summary>
    public static void Swing(Pose pose, float seconds)
    {
        var (raise, strike) = Blow(seconds);
        pose.Clear();
        pose.Turn("body", 10 * strike, 70 * raise - 60 * strike, 8 * raise).Turn("jaw", 14 * raise);
        pose.Turn("arm", "R", -60 * raise - 40 * strike, 0, 50 * raise).Turn("arm", "L", -30 * raise, 0, -40 * raise);
        pose.Lift = 0.14f * raise;
    }

    /// <summary>Three quick stabs in one.</summary>
    public static void Stab(Pose pose, float seconds)
    {
        var (raise, strike) = Blow(seconds);
        pose.Clear();
        pose.Turn("body", -8 * raise + 24 * strike, 24 * raise - 24 * strike).Turn("jaw", 12 * raise);
        pose.Turn("arm", "R", 40 * raise - 110 * strike).Shift("body", 0, 0, -0.16f * raise + 0.34f * strike);
        pose.Turn("arm", "L", -40 * strike, 0, -50 * strike);
    }

    /// <summary>Knees up, arms wide.</summary>
    public static void Leap(Pose pose, float seconds)
    {
        var t = Math.Clamp(seconds / JumpSeconds, 0, 1);
        var air = MathF.Sin(MathF.PI * Math.Clamp((t - 0.15f) / 0.7f, 0, 1));
        pose.Clear();
        pose.Turn("body", 14 * MathF.Sin(t * MathF.Tau)).Turn("jaw", 16 * air);
        foreach (var (side, x) in Side.Both) pose.Turn("leg", side, -50 * air).Turn("arm", side, -20 * air, 0, x * 95 * air);
        pose.Lift = 1.3f * air - 0.12f * MathF.Sin(MathF.PI * Math.Clamp(t / 0.2f, 0, 1));
    }

    /// <summary>Head over heels.</summary>
    public static void Somersault(Pose pose, float seconds)
    {
        var t = Math.Clamp(seconds / JumpSeconds, 0, 1);
        var air = MathF.Sin(MathF.PI * Math.Clamp((t - 0.15f) / 0.7f, 0, 1));
        pose.Clear();
        pose.Turn("body", 360 * Noise.Step(0.15f, 0.85f, t));
        foreach (var (side, _) in Side.Both) pose.Turn("leg", side, -70 * air).Turn("arm", side, -70 * air);
        pose.Lift = 1.5f * air - 0.12f * MathF.Sin(MathF.PI * Math.Clamp(t / 0.2f, 0, 1));
    }

    /// <summary>Tumbles on its back and kicks once more.</summary>
    public static void Topple(Pose pose, float seconds)
    {
        var t = Math.Clamp(seconds / DeathSeconds, 0, 1);
        var fall = Noise.Step(0, 0.45f, t);
        var kick = MathF.Sin(t * 40) * (1 - Noise.Step(0.4f, 0.85f, t));
        pose.Clear();
        pose.Turn("body", -88 * fall).Shift("body", 0, 0, -ThrownMeters * fall);
        pose.Shift("pupil", 0, 0.05f * fall, 0).Turn("jaw", 18 * fall);
        foreach (var (side, x) in Side.Both)
            pose.Turn("leg", side, -30 * fall + 22 * kick * x).Turn("arm", side, 0, 0, x * 90 * fall);
        pose.Lift = 0.9f * MathF.Sin(MathF.PI * Math.Clamp(t / 0.45f, 0, 1)) - 0.1f * fall - Sink(t);
    }

    /// <summary>Spins like a top until it drops on its face.</summary>
    public static void Twirl(Pose pose, float seconds)
    {
        var t = Math.Clamp(seconds / DeathSeconds, 0, 1);
        float spin = Noise.Step(0, 0.6f, t), fall = Noise.Step(0.45f, 0.7f, t);
        pose.Clear();
        pose.Turn("body", 86 * fall, 900 * spin, 14 * MathF.Sin(t * 20) * (1 - fall)).Turn("jaw", 18);
        pose.Shift("body", 0, 0, -ThrownMeters * Noise.Step(0, 0.35f, t));
        foreach (var (side, x) in Side.Both) pose.Turn("arm", side, 0, 0, x * (100 - 30 * fall)).Turn("leg", side, 20 * fall * x);
        pose.Lift = 0.6f * MathF.Sin(MathF.PI * Math.Clamp(t / 0.6f, 0, 1)) - 0.05f * fall - Sink(t);
    }

    // The sand takes it back before it is gone.
    private static float Sink(float t) => 0.9f * Noise.Step(0.8f, 1, t);

    private static (float Raise, float Strike) Blow(float seconds)
    {
        var falls = Noise.Step(StrikeSeconds - 0.14f, StrikeSeconds, seconds);
        var raises = Noise.Step(0, StrikeSeconds - 0.16f, seconds);
        return (raises * (1 - falls), falls * (1 - Noise.Step(0.75f, AttackSeconds, seconds)));
    }

    /// <summary>At rest but for the eye, which looks about and frowns.</summary>
    private static void Look(Pose pose, float seconds)
    {
        pose.Clear();
        pose.Shift("pupil", 0.05f * MathF.Sin(seconds * 1.7f), 0.02f * MathF.Sin(seconds * 2.3f), 0);
        pose.Shift("lid", 0, -0.05f * Noise.Step(0.5f, 0.9f, MathF.Sin(seconds * 1.3f)), 0);
    }
}
