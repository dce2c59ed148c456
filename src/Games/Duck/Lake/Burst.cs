using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>The star of a hit. It bursts in real time, so that it is seen while the picture stands still.</summary>
public sealed class Burst : CanvasPart
{
    private const float Seconds = 0.2f, Units = 120, GreatUnits = 230;

    private readonly Image image;
    private float left;

    private Burst(Image image) => this.image = image;

    public static Burst Build(RectTransform parent) => Stage.Current.Build(() =>
    {
        var piece = Paper.Piece("burst", Units, Units);
        var burst = piece.Add(new Burst(piece.Need<Image>()));
        piece.Transform.SetParent(parent, keepWorldPose: false);
        return burst;
    });

    /// <param name="screen">in pixels from the lower left corner</param>
    /// <param name="isGreat">through the heart</param>
    public void Show(Vector2 screen, bool isGreat)
    {
        left = Seconds;
        Transform.Position = new Vector3(screen, 0);
        Transform.LocalEuler = new Vector3(0, 0, Stage.Dice.Real(0, 72));
        Rect.SizeDelta = new Vector2(isGreat ? GreatUnits : Units);
        Grow();
    }

    protected override void OnCreated() => image.Enabled = false;

    protected override void OnFrame()
    {
        if (left <= 0) return;
        left -= Clock.UnscaledFrameSeconds;
        Grow();
    }

    private void Grow()
    {
        image.Enabled = left > 0;
        var share = 1 - left / Seconds;
        Transform.LocalScale = new Vector3(0.45f + 0.55f * MathF.Sqrt(share));
        image.Shade = Color.White.WithAlpha(MathF.Min(1, 2 * (1 - share)));
    }
}
