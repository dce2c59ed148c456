/*
 * Makes the words and digits that pop up in play: points, misses, the countdown to the start and
 * the last seconds. The Show methods choose text, tone, size and place, and Add builds the label
 * with two components: CountDown destroys it after its time, and Score only moves and scales it in
 * OnFrame. ShowScore also asks FindRoom for a place that covers no other target of the running
 * game.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace HyperspaceGame;

/// <summary>A word or a digit that jumps up where something was hit, or nothing.</summary>
public sealed class Score : CanvasPart
{
    private const float Seconds = 1, MissSeconds = 5, GrowSeconds = 0.12f;
    private const float Rise = 46, Beside = 14, WordWidth = 300, WordHeight = 60, MissHeight = 46, MissSize = 0.42f;
    private const float LastSize = 3;

    private static readonly Vector2 aboveTheAim = new(0, 110);

    private float age;

    private Score() { }

    public required float Lasts { get; init; }

    public required float Rises { get; init; }

    public required float Size { get; init; }

    /// <summary>Beside the target, towards the middle of the canvas.</summary>
    public static void ShowScore(Area popups, int points, AnimatedRingTarget target)
    {
        var (key, size, kind) = points switch
        {
            10 => ("space_perfect", 1, null),
            >= 8 => ("space_great", 0.85f, "分数9/8环"),
            >= 6 => ("space_good", 0.75f, "分数7/6环"),
            _ => (null, 1.1f, "分数1-5"),
        };
        if (kind is not null) Stage.Current.Log.Info(kind);
        // 10 becomes 0 here only to keep the index inside the ten digits; the word for 10 leaves
        // the digit out.
        var digit = Font.Digits[points % 10];
        var word = key is null ? digit : TextAutoLanguage2.GetTextByKey(key) + (points < 10 ? $" {digit}" : "");
        var most = ((RectTransform)popups.Transform).Size / 2;
        var (place, side) = FindRoom(most, target, new Vector2(WordWidth, WordHeight) * size);
        Add(popups, word, ToneOf(points), place, Seconds, Rise, size, side);
    }

    /// <summary>Behind the targets.</summary>
    public static void ShowMiss(Area targets, Vector2 place)
    {
        // MissSize / 2 takes off half the width of the shrunk word, 300 * 0.21 = 63, and its whole
        // height, 25.2.
        var most = ((RectTransform)targets.Transform).Size / 2 - new Vector2(WordWidth, 2 * WordHeight) * (MissSize / 2);
        place = Vector2.Clamp(place + new Vector2(0, MissHeight), -most, most);
        var word = TextAutoLanguage2.GetTextByKey("space_miss");
        Add(targets, word, Tone.Soft, place, MissSeconds, 0, MissSize).Transform.Index = 0;
    }

    /// <summary>In the middle, where all look before a level.</summary>
    /// <param name="left">seconds; 0: it begins</param>
    public static void ShowStart(Area popups, int left)
        => Add(popups, left > 0 ? Font.Digits[left] : TextAutoLanguage2.GetTextByKey("space_start"),
            left > 0 ? Tone.Plain : Tone.Gold, aboveTheAim, Seconds, 0, left > 0 ? 2.4f : 1.8f);

    /// <summary>Large, but behind the targets.</summary>
    /// <param name="left">seconds</param>
    public static void ShowLast(Area targets, int left)
        => Add(targets, left.ToString(CultureInfo.InvariantCulture), Tone.Red, aboveTheAim, Seconds, 0, LastSize)
            .Transform.Index = 0;

    protected override void OnFrame()
    {
        age += Clock.FrameSeconds;
        // Held at 1, since CountDown and not this method ends the object; beyond 1 the size would
        // turn negative.
        var share = MathF.Min(age / Lasts, 1);
        Rect.AnchoredPosition += new Vector2(0, Rises * Clock.FrameSeconds * 2 * (1 - share));
        // Grows to 1.25 in 0.12 seconds, then settles towards 1; both branches meet at 1.25.
        var grown = age < GrowSeconds ? age / GrowSeconds * 1.25f : 1 + 0.25f * MathF.Exp(-(age - GrowSeconds) * 14);
        // It shrinks away: a word that fades shows the ink behind it.
        grown *= Size * MathF.Min(1, 6 * (1 - share));
        // The factor 6 leaves the size alone until five sixths of the time have passed.
        Rect.LocalScale = new Vector3(grown, grown, 1);
    }

    /// <summary>On the side of the middle, or above or below: where it hides no other target.</summary>
    private static (Vector2 Place, int Side) FindRoom(Vector2 most, AnimatedRingTarget target, Vector2 word)
    {
        var (side, away) = (target.Place.X < 0 ? 1 : -1, target.Radius + Beside);
        // Half a word height more than away, as the pivot lies at half height.
        var up = new Vector2(0, away + word.Y / 2);
        ReadOnlySpan<(Vector2 Way, int Side)> rooms = [(new(side * away, 0), side), (up, 0), (-up, 0)];
        foreach (var (way, to) in rooms)
        {
            var place = target.Place + way;
            // At the side, place is the word's near edge: for a target at (-100, 0) with radius 40
            // it is x = -46, and a word 255 wide has its middle at 81.5.
            var middle = place + new Vector2(to * word.X / 2, 0);
            // Adding the whole word height, not half, leaves a margin at the top and bottom edge.
            if (MathF.Abs(middle.Y) + word.Y < most.Y && IsFree(middle)) return (place, to);
        }

        // No room was free, so the side is taken even if the word covers a target there.
        return (target.Place + rooms[0].Way, side);

        bool IsFree(Vector2 middle)
        {
            foreach (var other in GeneratingTarget.gm?.Targets ?? [])
            {
                if (other == target || other.IsDestroyed) continue;
                // The gap from the word's box to the other's centre, 0 on an axis where they
                // overlap: a centre 170 and 50 away from a 300 by 60 word leaves (20, 20), about
                // 28.3 long, so radius 30 collides and 25 doesn't.
                var off = Vector2.Max(Vector2.Abs(other.Place - middle) - word / 2, default);
                if (off.Length() < other.Radius) return false;
            }

            return true;
        }
    }

    /// <summary>
    /// The same limits as in ShowScore; change both together.
    /// </summary>
    private static Tone ToneOf(int points) => points switch
    {
        10 => Tone.Gold,
        >= 8 => Tone.Green,
        >= 6 => Tone.Blue,
        _ => Tone.Plain,
    };

    /// <param name="side">1: it begins at its place, -1: it ends there, 0: its middle is there</param>
    private static Score Add(
        Area area, string word, Tone tone, Vector2 place, float seconds, float rise, float size, int side = 0)
    {
        var label = area.Add(new Display
        {
            Name = "Score", Text = word, Tone = tone, Wraps = false, Place = Place.At(Alignment.MiddleCenter),
            Align = Alignment.MiddleCenter,
        });
        label.Add(new Outline { Color = "#150E38", Width = 3 });
        // Side 1 gives pivot 0, -1 gives 1 and 0 gives 0.5, so a word at the side grows away from
        // the target.
        var rect = (RectTransform)label.Transform;
        (rect.Pivot, rect.AnchoredPosition) = (new Vector2((1 - side) / 2f, 0.5f), place);
        label.Transform.LocalScale = new Vector3(0);
        label.Add(new CountDown { time = seconds });
        return label.Add(new Score { Lasts = seconds, Rises = rise, Size = size });
    }
}
