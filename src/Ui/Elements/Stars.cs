/*
 * Builds three dark stars, each with a bright one hung on it and switched off, and lights the
 * bright ones in turn. Compose fills the array of bright stars that Award works on, so the element
 * has to be raised before an award.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Elements;

/// <summary>Up to three stars for what was done, the middle one larger.</summary>
public sealed class Stars : Element
{
    private const int Count = 3;
    private const float StarSeconds = 0.3f;

    private readonly RectTransform[] lit = new RectTransform[Count];

    /// <summary>Of the middle one.</summary>
    public float Size { get; init; } = 160;

    /// <summary>
    /// At Size 160 the outer stars, before their tilt, reach 144 + 61.6 = 205.6 from the middle:
    /// 411.2 in all, within the 432 asked for.
    /// </summary>
    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new(Size * 2.7f, Size * 2.7f, -1) : new(Size * 1.1f, Size * 1.1f, -1);

    /// <summary>Lights so many, one after the other.</summary>
    public Tween Award(int stars)
    {
        // A new award starts from dark, so that 1 after 3 doesn't leave the other two lit.
        foreach (var star in lit) star.GameObject.IsSwitchedOn = false;
        var story = Stage.Tweens.Storyboard();
        // Clamped, because a span longer than the array throws: 5 lights three, -1 none.
        foreach (var star in lit.AsSpan(0, Math.Clamp(stars, 0, Count)))
        {
            story.Next(() => star.GameObject.IsSwitchedOn = true);
            story.With(Stage.Tweens.Value(() => Vector3.Zero, star.LocalScale, StarSeconds, Vector3.Lerp,
                size => star.LocalScale = size).Eased(Ease.OutCubic));
            story.Next(star.PunchScale(new Vector3(0.3f), StarSeconds, vibrato: 4));
        }

        return story.Unscaled().On(this);
    }

    protected override void Compose(Surround surround)
    {
        for (var i = 0; i < Count; i++)
        {
            var size = i == 1 ? Size : Size * 0.77f;
            var place = RectTransform.Standing(Alignment.UpperCenter, size, size, (i - 1) * Size * 0.9f,
                i == 1 ? 0 : -Size * 0.25f);
            // Leans the outer stars opposite ways: 14, 0 and -14 degrees for i = 0, 1 and 2.
            place.LocalEuler = new Vector3(0, 0, (1 - i) * 14);
            var dark = Add($"Star{i + 1}", place,
                new Image { Sprite = Stage.Resources.Sprite("art/star-dark"), KeepsAspect = true, IsHitTarget = false });
            lit[i] = RectTransform.Filling();
            var bright = new Image { Sprite = Stage.Resources.Sprite("art/star"), KeepsAspect = true, IsHitTarget = false };
            Hang(dark.Transform, "Lit", lit[i], bright).IsSwitchedOn = false;
        }
    }
}
