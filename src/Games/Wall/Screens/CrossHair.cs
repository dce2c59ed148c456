using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>A crosshair on the screen. Nobody sees it as long as the ring in the field shows the aim.</summary>
public sealed class CrossHair : CanvasPart
{
    private const float Units = 64;

    private static readonly Slot<CrossHair?> sole = new(static () => null);

    /// <summary>null: the displays don't stand</summary>
    public static CrossHair? instance { get => sole.Value; private set => sole.Value = value; }

    public static GameObject Build() => new("CrossHairPanel", RectTransform.Standing(Alignment.MiddleCenter, Units, Units))
    {
        Layer = Layers.Ui, With = [new Arc { IsHitTarget = false }, new CrossHair()],
    };

    /// <param name="point">in the world</param>
    public void UpdateCrossHairPosition(Vector3 point)
    {
        var view = GameMananger.GetInstance().Field.Eye.ToViewport(point);
        if (Transform.Parent is RectTransform canvas) Rect.AnchoredPosition = (view.XY() - new Vector2(0.5f)) * canvas.Size;
    }

    public void ResetCrossHair() => Rect.AnchoredPosition = Rect.Size / 2;

    protected override void OnCreated() => instance = this;

    protected override void OnAfterFrame() => UpdateCrossHairPosition(GameMananger.GetInstance().hitPoint);
}
