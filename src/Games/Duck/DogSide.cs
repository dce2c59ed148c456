/*
 * Plays the entry of the dog before the ducks come. Enter builds it from paper pieces under the
 * lake's picture, and OnStarted starts Run, which sets position and tilt frame by frame through
 * three phases: running, sniffing and jumping, about 2.5 seconds together. Then the object is
 * destroyed and onExit is called; GameManager waits for that call before it creates ducks.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace DuckHunter;

/// <summary>The dog at the start of a level: it runs in, takes the scent, and jumps into the reeds.</summary>
public sealed class DogSide : CanvasPart
{
    // Above the bar of the display, which would hide its feet.
    private const float Ground = 122, SniffAt = 0.36f, JumpAt = 0.5f, JumpUnits = 190;
    private const float RunSeconds = 1.3f, SniffSeconds = 0.5f, JumpSeconds = 0.7f;
    private const float StepsPerSecond = 3.2f;

    private static readonly Slot<DogSide?> sole = new(static () => null);

    private readonly Transform[] legs = new Transform[4];

    private DogSide() { }

    /// <summary>null: it is gone, or still to come</summary>
    public static DogSide? Instance { get => sole.Value; private set => sole.Value = value; }

    public required LakePlace Lake { get; init; }

    /// <summary>It is gone.</summary>
    public required Action onExit { get; init; }

    public static void Enter(LakePlace lake, Action onExit) => Stage.Current.Build(() =>
    {
        var dog = new DogSide { Lake = lake, onExit = onExit };
        var place = new RectTransform
        {
            AnchorMin = default, AnchorMax = default, Pivot = new(0.5f, 0), SizeDelta = new(200, 150),
        };
        var shown = new GameObject("DogSide", place) { Layer = Layers.Ui, With = [dog] };
        for (var i = 0; i < dog.legs.Length; i++)
        {
            // i / 2 picks the pair and i % 2 the leg within it, which puts the legs at X -62, -44,
            // 26 and 44. Stride relies on the same numbering.
            var leg = Paper.Piece("dog-leg", 26, 54, new(-62 + i / 2 * 88 + i % 2 * 18, 52), new(0.45f, 0.95f), new(0.5f, 0));
            leg.Transform.SetParent(shown.Transform, keepWorldPose: false);
            dog.legs[i] = leg.Transform;
        }

        Paper.Piece("dog-side", 200, 125, new(0, 26), new(0.5f, 0), new(0.5f, 0)).Transform
            .SetParent(shown.Transform, keepWorldPose: false);
        shown.Transform.SetParent(lake.Picture, keepWorldPose: false);
        // With a width of 200 and its pivot in the middle, the dog's right edge starts at -20,
        // just outside the picture.
        place.AnchoredPosition = new(-120, Ground);
        return shown;
    });

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted() => Start(Run());

    private IEnumerator<Wait> Run()
    {
        var width = Lake.Picture.Width;
        foreach (var share in Shares(RunSeconds))
        {
            Stride(share * RunSeconds, new(Vectors.Lerp(-120, width * SniffAt, share), Ground), 0);
            yield return Wait.NextFrame;
        }

        foreach (var share in Shares(SniffSeconds))
        {
            // The absolute sine makes two dips of 9 degrees, at a quarter and at three quarters of
            // the phase.
            Rect.LocalEuler = new Vector3(0, 0, -9 * MathF.Abs(MathF.Sin(share * MathF.Tau)));
            yield return Wait.NextFrame;
        }

        foreach (var share in Shares(JumpSeconds))
        {
            // Down again behind what it jumped over.
            if (share > 0.5f && Transform.Index > Lake.BGFront.Index) Transform.Index = Lake.BGFront.Index;
            // The factor 1.2 carries the sine past its half wave: the top comes at a share of
            // about 0.42, Ground again at 0.83, and the end lies some 112 units below Ground. The
            // change of index at one half thus falls after the top.
            var height = MathF.Sin(share * MathF.PI * 1.2f) * JumpUnits;
            // A constant time freezes the legs in one pose during the jump, while the tilt goes
            // from 26 towards -34 degrees.
            Stride(0.1f, new(Vectors.Lerp(width * SniffAt, width * JumpAt, share), Ground + height), 26 - 60 * share);
            yield return Wait.NextFrame;
        }

        // No yield stands between these two calls, so onExit follows in the same step.
        GameObject.Destroy();
        onExit();
    }

    /// <summary>From 0 to 1, frame by frame.</summary>
    private IEnumerable<float> Shares(float seconds)
    {
        // The share stays below 1: frames of 0.25 seconds in a phase of 0.5 give 0 and 0.5. The
        // frame time is read only when the caller asks for the next share, so it is that of the
        // new frame.
        for (var passed = 0f; passed < seconds; passed += Clock.FrameSeconds) yield return passed / seconds;
    }

    private void Stride(float passed, Vector2 place, float tilt)
    {
        var step = passed * StepsPerSecond * MathF.Tau;
        Rect.AnchoredPosition = place + new Vector2(0, 7 * MathF.Abs(MathF.Sin(step)));
        Rect.LocalEuler = new Vector3(0, 0, tilt + 4 * MathF.Sin(step));
        // The two pairs swing half a cycle apart, and the legs of a pair 0.7 radians apart.
        for (var i = 0; i < legs.Length; i++)
            legs[i].LocalEuler = new Vector3(0, 0, 38 * MathF.Sin(step + (i / 2 == 0 ? 0 : MathF.PI) + i % 2 * 0.7f));
    }
}
