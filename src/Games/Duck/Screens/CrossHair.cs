/*
 * Draws the crosshair on its own canvas and moves it to the player's aim. Build creates it around
 * the CrosshairWish it is given, and that object, not this part, holds the two flags that decide
 * whether it is seen. OnFrame copies the outcome to the image, so a change made to the wish
 * elsewhere shows by the next frame. Shoot plays the sound and a short shrinking of the mark.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Aiming;

namespace DuckHunter;

/// <summary>Shows on the picture where the next shot goes.</summary>
public sealed class CrossHair : CanvasPart
{
    private const int Order = 20;
    private const float BowUnits = 126, GunUnits = 92, ShotSize = 0.8f, ShotSeconds = 0.15f;

    private readonly Image image = new() { IsHitTarget = false };
    private Storyboard? _shootSequence; // null: nobody has shot yet

    private CrossHair() { }

    public required CrosshairWish Wish { get; init; }

    /// <summary>null: no ducks are hunted</summary>
    public static CrossHair? Instance => GameManager.Instance?.CrossHair;

    public bool visiable => image.Enabled;

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 Point
    {
        get => Transform.Position.XY();
        set => Transform.Position = new Vector3(value, 0);
    }

    public static CrossHair Build(CrosshairWish wish) => Stage.Current.Build(() =>
    {
        var isGun = GlobalData.IsGun;
        var crossHair = new CrossHair { Wish = wish };
        crossHair.image.Sprite = Paper.Drawing(isGun ? "cross-gun" : "cross-bow");
        _ = new GameObject("CrossHairCanvas", new RectTransform())
        {
            Layer = Layers.Ui, With = [new Canvas { SortOrder = Order, TakesHits = false }, new CanvasScaler()],
            Children =
            [
                new GameObject("CrossHair", new RectTransform { SizeDelta = new(isGun ? GunUnits : BowUnits) })
                {
                    // The part sits on the parent and the picture on a child: switching the image
                    // off leaves OnFrame running to switch it on again, and scaling the parent
                    // scales the picture.
                    Layer = Layers.Ui, With = [crossHair],
                    Children =
                    [
                        new GameObject("Image", RectTransform.Filling()) { Layer = Layers.Ui, With = [crossHair.image] },
                    ],
                },
            ],
        };
        return crossHair;
    });

    /// <summary>
    /// On a screen 1080 pixels high, an aim 6.25 degrees up gives (12.5 + 6.25) / 25 * 1080 = 810.
    /// Beyond 12.5 degrees the point stays on the edge.
    /// </summary>
    public void UpdatePositionByModuleRotation(Quaternion rotation) => Point = AimField.Now.PointOf(rotation);

    public void Shoot()
    {
        if (GlobalData.IsGun) AudioManager.PlayGunShoot();
        else AudioManager.PlayShoot();
        // Two sequences at once would both write the scale.
        _shootSequence?.Kill();
        _shootSequence = Stage.Tweens.Storyboard().Next(Grow(ShotSize)).Next(Grow(1));
        _shootSequence.On(this);
    }

    /// <summary>Whether crosshairs are wanted at all.</summary>
    public void SetOpen(bool open)
    {
        Wish.open = open;
        // Applied here as well, so the change need not wait for OnFrame.
        image.Enabled = Wish.IsSeen;
    }

    public bool GetOpen() => Wish.open;

    /// <summary>Whether this one is wanted now.</summary>
    public void SetOnlyShow(bool onlyShow) => Wish.onlyShow = onlyShow;

    public bool GetOnlyShow() => Wish.onlyShow;

    protected override void OnStarted() => OutBoundHint.Build(Rect);

    protected override void OnFrame() => image.Enabled = Wish.IsSeen;

    private ValueTween<float> Grow(float size) => Stage.Tweens.Value(
        () => Transform.LocalScale.X, size, ShotSeconds, Vectors.Lerp,
        value => Transform.LocalScale = new Vector3(value, value, 1));
}
