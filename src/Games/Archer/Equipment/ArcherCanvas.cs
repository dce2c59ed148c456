using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.App.Widgets;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Archer.Toolbar;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>What lies over the picture of every archery scene: the crosshair, tips on the aim, and the toolbar.</summary>
public static class ArcherCanvas
{
    /// <summary>Where the toolbar is stored.</summary>
    public const string Toolbar = "Prefabs/Views/GameAssistUI";

    private const string Ink = "#10282B";
    private const int OrderBelowViews = -10;

    private static readonly Color glass = new(0.047f, 0.125f, 0.137f, 0.82f);

    /// <param name="archer">the first player</param>
    /// <param name="below">what the scene itself shows, beneath all this</param>
    /// <param name="closeUp">a picture of the target that the toolbar opens and closes; null: this game has none</param>
    public static GameObject Build(Marksman archer, GameObject[] below, GameObject? closeUp = null)
    {
        var toolbar = Stage.Current.Templates.Make(Toolbar);
        toolbar.Name = "GameAssistUI";
        closeUp?.Transform.SetParent(toolbar.Transform, keepWorldPose: false);
        var tools = toolbar.Need<GameAssistUI>();
        (tools.Archer, tools.CloseUp) = (archer, closeUp);
        return new GameObject("Canvas", new RectTransform())
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = OrderBelowViews }, new CanvasScaler()],
            Children = [.. below, SignsOf(archer), toolbar],
        };
    }

    /// <summary>His crosshair and the tips on his aim, over the part of the window that he sees.</summary>
    public static GameObject SignsOf(Marksman archer)
    {
        GameObject outOfReach = Tip(archer, "OutTip", -150), outOfScreen = Tip(archer, "OutBoundTip", -220);
        outOfReach.NeedChild("Text").Add(new TextAutoLanguage2 { textKey = "game_out-of-reach" });
        var seen = archer.Place.Viewport;
        var sheet = new RectTransform
        {
            AnchorMin = new(seen.X, seen.Y), AnchorMax = new(seen.X + seen.Z, seen.Y + seen.W), SizeDelta = default,
        };
        return new GameObject("Aim", sheet)
        {
            With =
            [
                // None of it reaches into what a neighbour sees.
                new Clip(),
                new AimLoadChecker(archer) { outTip = outOfReach }, new CrossHairOutBoundChecker(archer) { outTip = outOfScreen },
            ],
            Children = [CrossHairSign(archer), outOfReach, outOfScreen],
        };
    }

    private static GameObject CrossHairSign(Marksman archer)
    {
        var isGun = GlobalData.IsGun;
        var dot = AimDot(isGun ? 14 : 16);
        return new GameObject("CrossHair", RectTransform.Standing(Alignment.MiddleCenter, 260, 260))
        {
            With =
            [
                new Image { Sprite = Stage.Current.Resources.Sprite("Textures/Aim/BowCrossHair"), IsHitTarget = false },
                // A gun's sight is made of hairlines: a broad rim would hide the target as a bar does.
                new Outline { Color = isGun ? Ink : new Color(1, 1, 1, 0.9f), Width = isGun ? 0.6f : 1.2f },
                new CrossHair(archer) { Dot = dot }, new SwitchCrossHair(),
            ],
            Children = [dot],
        };
    }

    /// <summary>
    /// Round the point that will be hit, which stays free: from afar the gold is no larger than a dot. Red is rare on a lawn
    /// and in a wood, and its white rim shows on red.
    /// </summary>
    private static GameObject AimDot(float size) => new("Dot", RectTransform.Standing(Alignment.MiddleCenter, size, size))
    {
        IsSwitchedOn = false,
        With = [new Arc { Color = Color.White, Width = 4, IsHitTarget = false }],
        Children =
        [
            new GameObject("Core", RectTransform.Filling(1))
            {
                With = [new Arc { Color = "#F0242B", Width = 2, IsHitTarget = false }],
            },
        ],
    };

    // In a half it stands between the tools and the border.
    private static GameObject Tip(Marksman archer, string name, float y)
        => new(name, RectTransform.Standing(Alignment.MiddleCenter, archer.Place.IsShared ? 380 : 460, 64, 0, y))
        {
            IsSwitchedOn = false,
            With = [new Box { Color = glass, Radius = 32, IsHitTarget = false }],
            Children =
            [
                new GameObject("Text", RectTransform.Filling())
                {
                    With = [new Text { FontSize = 24, Weight = 700, Alignment = Alignment.MiddleCenter, IsHitTarget = false }],
                },
            ],
        };
}
