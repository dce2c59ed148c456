/*
 * Builds short-lived labels on the canvas. Show and ShowMiss choose word, tone, size and place and
 * hand them to Add, which makes the label and puts a Score component on it. From then on OnFrame
 * moves, scales and fades the label, and destroys it with the component once age reaches Lasts.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace HyperspaceGame;

/// <summary>A word or a digit that jumps up where something was hit, or nothing.</summary>
public sealed class Score : CanvasPart
{
    private const float Seconds = 1, MissSeconds = 5, GrowSeconds = 0.12f;
    private const float Rise = 46, Beside = 80, WordWidth = 250, WordHeight = 60;

    private readonly CanvasGroup group = new() { TakesHits = false };
    private float age;

    private Score() { }

    public required float Lasts { get; init; }

    public required float Rises { get; init; }

    public required float Size { get; init; }

    /// <summary>Beside the target, towards the middle of the canvas.</summary>
    public static void Show(Area popups, int points, AnimatedRingTarget target)
    {
        // Arms are tried from the top, so of points up to 10 the second is left with 9 and 8 and
        // the third with 7 and 6; lower ones show the bare digit.
        var (word, tone, size) = points switch
        {
            10 => ("PERFECT", Tone.Gold, 1),
            >= 8 => (points == 9 ? "GREAT 9" : "GREAT 8", Tone.Green, 0.85f),
            >= 6 => (points == 7 ? "GOOD 7" : "GOOD 6", Tone.Blue, 0.75f),
            _ => (Font.Digits[points], Tone.Plain, 0.7f),
        };
        var away = target.Radius + Beside;
        var (place, most) = (target.Place, ((RectTransform)popups.Transform).Size / 2 - new Vector2(WordWidth, WordHeight));
        // With radius 40, away is 120, so a target at (-200, 100) gets its word at (-80, 40),
        // nearer the middle on both axes.
        place += new Vector2(place.X < 0 ? away : -away, place.Y > 0 ? -away / 2 : away / 2);
        Add(popups, word, tone, Vector2.Clamp(place, -most, most), Seconds, Rise, size);
    }

    /// <summary>Behind the targets.</summary>
    public static void ShowMiss(Area targets, Vector2 place)
        => Add(targets, "MISS", Tone.Soft, place, MissSeconds, 0, 0.42f).Transform.Index = 0;

    protected override void OnCreated() => GameObject.Add(group);

    protected override void OnFrame()
    {
        age += Clock.FrameSeconds;
        if (age >= Lasts)
        {
            GameObject.Destroy();
            return;
        }

        var share = age / Lasts;
        // Full until two thirds of the time, then down to 0.
        group.Alpha = Math.Min(1, 3 * (1 - share));
        // The speed falls from twice Rises to 0, so the whole way is about Rises * Lasts: 46 units
        // for a hit.
        Rect.AnchoredPosition += new Vector2(0, Rises * Clock.FrameSeconds * 2 * (1 - share));
        var grown = age < GrowSeconds ? age / GrowSeconds * 1.25f : 1 + 0.25f * MathF.Exp(-(age - GrowSeconds) * 14);
        Rect.LocalScale = new Vector3(grown * Size, grown * Size, 1);
    }

    private static Score Add(Area area, string word, Tone tone, Vector2 place, float seconds, float rise, float size)
    {
        var label = area.Add(new Display
        {
            Name = "Score", Text = word, Tone = tone, Wraps = false, Place = Place.At(Alignment.MiddleCenter),
            Align = Alignment.MiddleCenter,
        });
        label.Add(new Outline { Color = "#150E38", Width = 3 });
        ((RectTransform)label.Transform).AnchoredPosition = place;
        // Nothing shows before the first OnFrame sets the scale.
        label.Transform.LocalScale = new Vector3(0);
        return label.Add(new Score { Lasts = seconds, Rises = rise, Size = size });
    }
}
