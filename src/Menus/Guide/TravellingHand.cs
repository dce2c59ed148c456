using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Guide;

/// <summary>Comes from the side and touches what is to be pressed, again and again.</summary>
internal sealed class TravellingHand : Section
{
    private const float WidthUnits = 150, HeightUnits = 90, RestUnits = 56, ReachUnits = 40;
    private const double WaitSeconds = 1, GoSeconds = 1, BackSeconds = 0.5;

    // Where the drawing has the tip of its finger, from its middle.
    private static readonly Vector2 Tip = new(-0.44f * WidthUnits, 0.07f * HeightUnits);

    public TravellingHand() => (Width, Height, Place) = (WidthUnits, HeightUnits, Place.At(Alignment.MiddleCenter));

    protected override Element Build() => new Picture { Path = "art/hand", IsWhole = true, Share = 1 };

    /// <param name="hole">round the control; of no size: there is nothing to touch</param>
    /// <param name="halfRoom">from the middle to the edge of the screen</param>
    public void PointAt(Rect hole, float halfRoom)
    {
        var isUsed = hole.Width > 0;
        Rect.LocalScale = isUsed ? Vector3.One : Vector3.Zero;
        if (!isUsed) return;

        // From the right, unless the screen ends there.
        var side = hole.Max.X + RestUnits + WidthUnits < halfRoom ? 1 : -1;
        var edge = side > 0 ? hole.Max.X : hole.Min.X;
        var reach = MathF.Min(ReachUnits, hole.Width / 2);
        var tip = edge + side * (RestUnits - (RestUnits + reach) * Travelled(Clock.RealSeconds));
        Rect.LocalScale = new(side, 1, 1);
        Rect.AnchoredPosition = new Vector2(tip - side * Tip.X, hole.Centre.Y - Tip.Y);
    }

    private static float Travelled(double seconds)
    {
        var now = seconds % (WaitSeconds + GoSeconds + BackSeconds) - WaitSeconds;
        var share = now < 0 ? 0 : now < GoSeconds ? now / GoSeconds : 1 - (now - GoSeconds) / BackSeconds;
        return (float)(share * share * (3 - 2 * share));
    }
}
