using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace DuckHunter;

/// <summary>The points of a hit: they jump out of the duck, rise, and fade.</summary>
public sealed class PointsText : CanvasPart
{
    private const float Alpha = 0.8f, RiseUnits = 100, RiseSeconds = 0.5f, StaySeconds = 1.5f, FadeSeconds = 0.5f;

    private readonly Text text = new()
    {
        FontSize = 54, Weight = 800, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false, Color = "#D9360F",
    };

    private Storyboard? show; // null: nothing was hit yet

    /// <summary>From the middle of the picture: as far as all of it is seen.</summary>
    private Vector2 Room => Transform.Parent is RectTransform picture ? (picture.Size - Rect.Size) / 2 : default;

    public static PointsText Build(RectTransform parent) => Stage.Current.Build(() =>
    {
        var points = new PointsText();
        var shown = new GameObject("textHitScore", new RectTransform { SizeDelta = new(220, 80) })
        {
            Layer = Layers.Ui, With = [points.text, new Outline { Color = "#FFF6DC", Width = 5 }, points],
        };
        shown.Transform.SetParent(parent, keepWorldPose: false);
        return points;
    });

    /// <param name="screen">in pixels from the lower left corner</param>
    public void Show(int score, Vector2 screen)
    {
        show?.Kill();
        text.Content = "+" + score.ToString(CultureInfo.InvariantCulture);
        text.Shade = Color.White.WithAlpha(Alpha);
        Transform.Position = new Vector3(screen, 0);
        var from = Vector2.Clamp(Rect.AnchoredPosition, -Room, Room - new Vector2(0, RiseUnits));
        Rise(from, 0);
        show = Stage.Tweens.Storyboard()
            .Next(Stage.Tweens.Number(0, 1, RiseSeconds, share => Rise(from, share)).Eased(Ease.OutCubic))
            .Wait(StaySeconds)
            .Next(Stage.Tweens.Number(Alpha, 0, FadeSeconds, alpha => text.Shade = Color.White.WithAlpha(alpha)));
        show.On(this);
    }

    protected override void OnCreated() => text.Shade = Color.Clear;

    private void Rise(Vector2 from, float share)
    {
        Rect.AnchoredPosition = from + new Vector2(0, RiseUnits * share);
        // Nothing hides the blow itself; then larger than life for a moment.
        Transform.LocalScale = new Vector3(MathF.Min(4 * share, 1) * (1 + 0.7f * MathF.Sin(share * MathF.PI)));
    }
}
