using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Small things that fly apart and fade: straw, feathers, dust. They come as a burst when it plays, evenly while it lasts, or
/// both, and play by themselves whenever the object turns active.
/// </summary>
public sealed class Particles : Billboard
{
    [NotCopied] private readonly List<Grain> grains = [];
    [NotCopied] private readonly Dice dice = new(5);
    [NotCopied] private float playedSeconds;
    [NotCopied] private float owed;
    private float groundMeters = float.PositiveInfinity;

    private struct Grain
    {
        public Vector3 Position, Velocity;
        public float Age, Life, Size, Turn, Spin, Ground;
        public Tint Color;
    }

    public bool IsPlaying { get; private set; }

    /// <summary>How long it gives off particles.</summary>
    public float DurationSeconds { get; set; } = 1;

    public bool IsLooping { get; set; }
    public int Burst { get; set; }
    public float PerSecond { get; set; }

    public QuadShape Shape { get; set; } = QuadShape.Puff;

    /// <summary>Each particle takes one of them.</summary>
    public IReadOnlyList<Color> Colors { get; set; } = [Color.White];

    /// <summary>What they turn to while they live; null: they keep theirs.</summary>
    public Color? LastColor { get; set; }

    /// <summary>Half the width of a particle in metres; each is up to a third smaller or larger.</summary>
    public float Size { get; set; } = 0.05f;
    public float GrowthPerSecond { get; set; }

    public float LifeSeconds { get; set; } = 1;

    /// <summary>Where they begin, around the object.</summary>
    public float SpreadMeters { get; set; } = 0.03f;

    /// <summary>In metres a second, in the object's own space.</summary>
    public Vector3 Drift { get; set; }
    public float Scatter { get; set; } = 1;

    public float FallPerSecond { get; set; }

    /// <summary>The share of speed that air takes in a second, as an exponent.</summary>
    public float Drag { get; set; } = 2;

    public float Spin { get; set; }

    /// <summary>They stay above the ground there, and clouds fade towards it, which would cut them off.</summary>
    /// <param name="meters">how far it lies below the object</param>
    public Particles OverGround(float meters = 0)
    {
        groundMeters = meters;
        return this;
    }

    public void Play()
    {
        (IsPlaying, playedSeconds, owed) = (true, 0, 0);
        for (var i = 0; i < Burst; i++) Emit();
    }

    /// <summary>No more come; those in the air fly on.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => grains.Clear();

    /// <summary>One more particle at once.</summary>
    private void Emit()
    {
        var grain = new Grain
        {
            Position = Transform.Position + dice.InUnitSphere() * SpreadMeters,
            Velocity = Transform.ToWorldDirection(Drift) * dice.Real(0.3f, 1.7f) + dice.InUnitSphere() * Scatter,
            Life = LifeSeconds * dice.Real(0.6f, 1.4f),
            Size = Size * dice.Real(0.67f, 1.33f),
            Turn = dice.Real(0, MathF.Tau),
            Spin = dice.Real(-Spin, Spin),
            Ground = Transform.Position.Y - groundMeters,
            Color = (Tint)dice.Pick(Colors),
        };
        if (grain.Position.Y < grain.Ground)
        {
            grain.Position.Y = 2 * grain.Ground - grain.Position.Y;
            grain.Velocity.Y = MathF.Abs(grain.Velocity.Y);
        }

        grains.Add(grain);
    }

    public override void Fill(QuadList quads, in Eye eye)
    {
        foreach (var grain in grains)
        {
            var fade = MathF.Min(1, (1 - grain.Age / grain.Life) * 2);
            var tint = LastColor is { } last ? Tint.Mix(grain.Color, (Tint)last, grain.Age / grain.Life) : grain.Color;
            var color = tint.WithAlpha((byte)(grain.Color.A * fade));
            if (Shape is QuadShape.Puff or QuadShape.Billow)
                quads.AddCloud(eye, grain.Position, grain.Size, grain.Turn, Shape, grain.Ground, color);
            else quads.Add(eye, grain.Position, grain.Size, grain.Turn, Shape, color);
        }
    }

    protected internal override void OnEnabled()
    {
        Clear();
        Play();
    }

    protected internal override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        Fly(seconds);
        if (!IsPlaying) return;

        playedSeconds += seconds;
        for (owed += PerSecond * seconds; owed >= 1; owed--) Emit();
        if (playedSeconds < DurationSeconds) return;
        if (IsLooping) Play();
        else Stop();
    }

    private void Fly(float seconds)
    {
        var slowed = MathF.Exp(-Drag * seconds);
        for (var i = grains.Count - 1; i >= 0; i--)
        {
            var grain = grains[i];
            grain.Age += seconds;
            if (grain.Age >= grain.Life)
            {
                grains[i] = grains[^1];
                grains.RemoveAt(grains.Count - 1);
                continue;
            }
            grain.Velocity = grain.Velocity * slowed - new Vector3(0, FallPerSecond * seconds, 0);
            grain.Position += grain.Velocity * seconds;
            grain.Position.Y = MathF.Max(grain.Position.Y, grain.Ground);
            grain.Turn += grain.Spin * seconds;
            grain.Size += GrowthPerSecond * seconds;
            grains[i] = grain;
        }
    }
}
