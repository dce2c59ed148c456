using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Views;

/// <summary>
/// Elements on a canvas of their own, for what is no screen of the view manager: the displays of a game, a gallery.
/// </summary>
public static class Sheets
{
    // A long phone is the lowest screen that there is; on a wider one the width grows instead.
    internal static readonly Vector2 LeastSize = new(1280, 580);

    /// <summary>For screens of menus. What stands over a game goes by its picture, however wide that is.</summary>
    public static void KeepToMiddle(GameObject screen)
    {
        if (screen.GetBelow<DesignUnits>() is { } units) units.KeepsToMiddle = true;
    }

    /// <summary>For a canvas that shall lie over the screen of whoever opens it.</summary>
    public static int OrderAbove(Component opener) => (opener.GameObject.GetAbove<Canvas>()?.Root.SortOrder ?? 0) + 1;

    public static GameObject Make(string name, Element content, Theme theme, int sortOrder = 0) => Stage.Current.Build(() =>
    {
        var canvas = new GameObject(name, new RectTransform())
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = sortOrder }],
            Children =
            [
                new GameObject("Sheet", RectTransform.Filling())
                {
                    Layer = Layers.Ui, With = [new DesignUnits { LeastSize = LeastSize }],
                },
            ],
        };
        content.Raise(canvas.NeedChild("Sheet").Transform, new Surround(theme));
        return canvas;
    });
}
