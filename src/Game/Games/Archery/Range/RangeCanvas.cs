using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Texts;
using Fletchwise.Game.Games.Archery.Aiming;
using Fletchwise.Game.Games.Archery.Shooting;
using Fletchwise.Game.Games.Archery.Targets;

namespace Fletchwise.Game.Games.Archery.Range;

/// <summary>What lies over the picture of the range. The toolbar brings itself, if there is one.</summary>
internal static class RangeCanvas
{
    public const string Toolbar = "Prefabs/Views/GameAssistUI";

    private const string Ink = "#10282B", Gold = "#FFC42E";
    private const int OrderBelowViews = -10;

    private static readonly Color glass = new(0.047f, 0.125f, 0.137f, 0.82f);

    public static void AddTo(TemplateSet templates)
    {
        templates.Add("Prefabs/Effects/HitTargetNumber", ScoreNumber);
        templates.Add("Prefabs/Effects/HitTargetNumberPlatformB", ScoreNumber);
    }

    public static GameObject Build(TargetBody target)
    {
        GameObject outOfReach = Tip("OutTip", -150), outOfScreen = Tip("OutBoundTip", -220);
        outOfReach.NeedChild("Text").Add(new TextAutoLanguage2 { textKey = "game_out-of-reach" });
        return new GameObject("Canvas", new RectTransform())
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = OrderBelowViews }, new CanvasScaler(), new AimLoadChecker { outTip = outOfReach }, new CrossHairOutBoundChecker { outTip = outOfScreen }],
            Children = [DistanceLabel(target), CrossHairSign(), Assistance(), outOfReach, outOfScreen],
        };
    }

    private static GameObject CrossHairSign() => new("CrossHair", RectTransform.Standing(Alignment.MiddleCenter, 260, 260))
    {
        With =
        [
            new Image { Sprite = Stage.Current.Resources.Sprite("Textures/Aim/BowCrossHair"), IsHitTarget = false },
            new Outline { Color = new Color(1, 1, 1, 0.9f), Width = 1.5f },
            new CrossHair(),
        ],
    };

    private static GameObject DistanceLabel(TargetBody target)
    {
        var text = new Text { FontSize = 22, Weight = 800, Wraps = false, Alignment = Alignment.LowerCenter, IsHitTarget = false };
        return new GameObject("TargetDistanceLabel", new RectTransform { Pivot = new(0.5f, 0), SizeDelta = new(120, 30) })
        {
            With =
            [
                text, new Outline { Color = Ink, Width = 2 },
                new TargetDistanceLabel { text = text, targetBody = target, followTarget = target.GameObject.NeedChild("TopPoint").Transform },
            ],
        };
    }

    /// <summary>The toolbar with the close-up, which the toolbar opens and closes.</summary>
    private static GameObject Assistance()
    {
        var toolbar = Stage.Current.Templates.Find(Toolbar)?.Make() ?? new GameObject("", RectTransform.Filling());
        toolbar.Name = "GameAssistUI";
        CloseUp().Transform.SetParent(toolbar.Transform, keepWorldPose: false);
        return toolbar;
    }

    private static GameObject CloseUp()
    {
        var window = RectTransform.Filling(new Edges(8));
        return new GameObject("TargetView", RectTransform.Standing(Alignment.LowerLeft, 256, 256, 48, 36))
        {
            With = [new TargetView { Window = window }],
            Children =
            [
                new GameObject("Window", window),
                new GameObject("Frame", RectTransform.Filling()) { With = [new Box { Color = Ink, Radius = 22, LineWidth = 12, IsHitTarget = false }] },
            ],
        };
    }

    private static GameObject Tip(string name, float y) => new(name, RectTransform.Standing(Alignment.MiddleCenter, 460, 64, 0, y))
    {
        IsSwitchedOn = false,
        With = [new Box { Color = glass, Radius = 32, IsHitTarget = false }],
        Children = [new GameObject("Text", RectTransform.Filling()) { With = [new Text { FontSize = 24, Weight = 700, Alignment = Alignment.MiddleCenter, IsHitTarget = false }] }],
    };

    private static GameObject ScoreNumber() => new("HitTargetNumber", RectTransform.Standing(Alignment.MiddleCenter, 300, 130))
    {
        With =
        [
            new Text { FontSize = 96, Weight = 800, Color = Gold, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false },
            new Outline { Color = Ink, Width = 4 }, new HitTargetNumber(),
        ],
    };
}
