using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;

namespace HyperspaceGame;

/// <summary>The crosshair, which follows the light of the controller, and what a shot meets there.</summary>
public sealed class ShootingEvent : Element
{
    private const float Units = 84, RecoilSeconds = 0.16f, Recoil = 0.35f;
    private const float BarUnits = 26, BarWidth = 6, PointUnits = 9, EdgeUnits = 2.5f;

    private static readonly Color light = Color.White, dark = "#150E38";

    private readonly RectTransform sign = RectTransform.Standing(Alignment.MiddleCenter, Units, Units);
    private float secondsSinceShot = RecoilSeconds;
    private Action stopFollowing = static () => { };

    /// <summary>On the screen, in pixels from the lower left corner.</summary>
    public Vector2 Point { get; private set; }

    /// <summary>From the middle of the canvas.</summary>
    public Vector2 Aim => sign.AnchoredPosition;

    public required CrosshairWish Wish { get; init; }

    public bool visiable { get => sign.GameObject.IsSwitchedOn; set => sign.GameObject.IsSwitchedOn = value; }

    public void OnPositionUpdate(Vector2 point)
    {
        Point = point;
        if (Rect.TryToLocal(point, camera: null, out var place)) sign.AnchoredPosition = place;
    }

    /// <summary>A shot at a button of the end presses it.</summary>
    /// <returns>false: no button is there</returns>
    public bool ShootUIBtn() => GeneratingTarget.gm?.GameOver.Press(Point) == true;

    public void OnShooting()
    {
        secondsSinceShot = 0;
        if (GeneratingTarget.gm is not { } game) return;
        AnimatedRingTarget? met = null;
        // The last one lies on top, but one that is spent hides no other.
        for (var i = game.Targets.Count - 1; i >= 0 && met is not { beShooted: false }; i--)
        {
            var target = game.Targets[i];
            if (target.IsDestroyed || Vector2.Distance(target.Place, Aim) > target.Radius) continue;
            if (met is null || !target.beShooted) met = target;
        }

        if (met is null)
        {
            game.ShowMiss(Aim);
            return;
        }

        if (game.stop) return;
        Log.Info("打中目标");
        met.CalculateScore(Aim);
    }

    protected override void Compose(Surround surround)
    {
        Add("CrossHair", sign);
        // Dark below light: it shows on each ring, and leaves the middle of a small target free.
        ReadOnlySpan<(float Edge, Color Color)> coats = [(EdgeUnits, dark), (0, light)];
        foreach (var (edge, color) in coats)
        {
            for (var way = 0; way < 4; way++)
            {
                var (x, y) = way switch { 0 => (1, 0), 1 => (0, 1), 2 => (-1, 0), _ => (0, -1) };
                var (width, height) = x == 0 ? (BarWidth, BarUnits) : (BarUnits, BarWidth);
                var far = (Units - BarUnits) / 2;
                Draw(width, height, x * far, y * far);
            }

            Draw(PointUnits, PointUnits, 0, 0);

            void Draw(float width, float height, float x, float y) => Hang(sign, "Part",
                RectTransform.Standing(Alignment.MiddleCenter, width + 2 * edge, height + 2 * edge, x, y),
                new Box { Radius = BarWidth / 2 + edge, Color = color, IsHitTarget = false });
        }
    }

    protected override void OnStarted() => stopFollowing = PlayerAim.First.Follow(turned: null, OnPositionUpdate);

    protected override void OnFrame()
    {
        visiable = Wish.IsSeen;
        if (secondsSinceShot > RecoilSeconds) return;
        secondsSinceShot += Clock.FrameSeconds;
        var size = 1 + Recoil * MathF.Max(0, 1 - secondsSinceShot / RecoilSeconds);
        sign.LocalScale = new Vector3(size, size, 1);
    }

    protected override void OnDestroyed() => stopFollowing();
}
