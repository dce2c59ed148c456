using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Selection;
using Fletchwise.Game.App.Texts;
using Fletchwise.Game.App.Widgets;
using Fletchwise.Game.Games.Archery.Aiming;
using Fletchwise.Game.Games.Archery.Shooting;
using Fletchwise.Game.Games.Archery.Targets;

namespace Fletchwise.Game.Games.Archery.Equipment;

/// <summary>What lies over the picture of every archery scene: the crosshair, tips on the aim, and the toolbar.</summary>
public static class ArcherCanvas
{
    /// <summary>Where the toolbar is stored.</summary>
    public const string Toolbar = "Prefabs/Views/GameAssistUI";

    private const string Ink = "#10282B";
    private const int OrderBelowViews = -10;

    private static readonly Color glass = new(0.047f, 0.125f, 0.137f, 0.82f);

    public static void AddTo(TemplateSet templates)
    {
        templates.Add("Prefabs/Effects/HitTargetNumber", ScoreNumber);
        templates.Add("Prefabs/Effects/HitTargetNumberPlatformB", ScoreNumber);
    }

    /// <param name="below">what the scene itself shows, beneath all this</param>
    /// <param name="assistance">what the toolbar opens and closes</param>
    public static GameObject Build(GameObject[] below, params ReadOnlySpan<GameObject> assistance)
    {
        GameObject outOfReach = Tip("OutTip", -150), outOfScreen = Tip("OutBoundTip", -220);
        outOfReach.NeedChild("Text").Add(new TextAutoLanguage2 { textKey = "game_out-of-reach" });

        var toolbar = Stage.Current.Templates.Make(Toolbar);
        toolbar.Name = "GameAssistUI";
        foreach (var part in assistance) part.Transform.SetParent(toolbar.Transform, keepWorldPose: false);
        return new GameObject("Canvas", new RectTransform())
        {
            Layer = Layers.Ui,
            With =
            [
                new Canvas { SortOrder = OrderBelowViews }, new CanvasScaler(),
                new AimLoadChecker { outTip = outOfReach }, new CrossHairOutBoundChecker { outTip = outOfScreen },
            ],
            Children = [.. below, CrossHairSign(), toolbar, outOfReach, outOfScreen],
        };
    }

    private static GameObject CrossHairSign() => new("CrossHair", RectTransform.Standing(Alignment.MiddleCenter, 260, 260))
    {
        With =
        [
            new Image { Sprite = Stage.Current.Resources.Sprite("Textures/Aim/BowCrossHair"), IsHitTarget = false },
            new Outline { Color = GlobalData.MyDeviceMode == DeviceMode.Gun ? Ink : new Color(1, 1, 1, 0.9f), Width = 1.5f },
            new CrossHair(), new SwitchCrossHair(),
        ],
    };

    private static GameObject Tip(string name, float y)
        => new(name, RectTransform.Standing(Alignment.MiddleCenter, 460, 64, 0, y))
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

    private static GameObject ScoreNumber() => new("HitTargetNumber", RectTransform.Standing(Alignment.MiddleCenter, 300, 130))
    {
        With =
        [
            new Text { FontSize = 96, Weight = 800, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false },
            new Outline { Color = Ink, Width = 4 }, new HitTargetNumber(),
        ],
    };
}
