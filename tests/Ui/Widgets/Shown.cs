/*
 * Builds small scenes for the widget tests and plays the mouse on them. Component and Page put a
 * thing on show and return it for further use; Drag and Click move the stage's pointer to it.
 * After each change of the button a frame is stepped, because press and release have to be met in
 * different frames.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Tests.Widgets;

/// <summary>Puts things on a canvas in the middle of the window, and uses them as a player does.</summary>
internal static class Shown
{
    /// <summary>
    /// How far the pointer first goes, so that the press is recognised as a drag before the real
    /// way begins.
    /// </summary>
    private const float PixelsUntilDrag = 12;

    /// <summary>Among other components, on an object of a size.</summary>
    public static T Component<T>(T component, float width, float height, params Component[] beside) where T : Component
    {
        // The component comes last on its object, after those given beside it, which it may need
        // to find there.
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children =
            [
                new GameObject("Thing", new RectTransform { SizeDelta = new(width, height) }) { With = [.. beside, component] },
            ],
        };
        return component;
    }

    public static T Page<T>(this Stage stage, T element) where T : Element
    {
        Sheets.Make("Page", new Area { Children = [element] }, Theme.Day);
        stage.Advance(0.3f);
        return element;
    }

    public static string[] Texts(GameObject from) => [.. from.GetAllBelow<TextGraphic>().Select(static text => text.Content)];

    /// <summary>
    /// The way must not be zero, as it is normalised. The last move is counted from the start, so
    /// the pointer travels exactly (x, y) in all, and the first 12 pixels are not added to it.
    /// </summary>
    public static void Drag(this Stage stage, GameObject from, float x, float y)
    {
        var start = new Vector2(from.Transform.Position.X, from.Transform.Position.Y);
        var way = new Vector2(x, y);
        stage.Input.Move(start);
        stage.Input.Press();
        stage.Step(1f / 60);
        stage.Input.Move(start + Vector2.Normalize(way) * PixelsUntilDrag);
        stage.Step(1f / 60);
        stage.Input.Move(start + way);
        stage.Step(1f / 60);
        stage.Input.Release();
        stage.Step(1f / 60);
    }

    /// <summary>
    /// A path that leads nowhere throws at once, with its name, rather than letting the test go on
    /// without a click.
    /// </summary>
    public static void Click(this Stage stage, string path)
        => stage.Click(stage.Find(path) ?? throw new InvalidOperationException($"There is no '{path}'."));

    /// <param name="x">from its middle to the right</param>
    /// <param name="y">from its middle upwards</param>
    public static void Click(this Stage stage, GameObject target, float x = 0, float y = 0)
    {
        stage.Input.Move(target.Transform.Position.XY() + new Vector2(x, y));
        stage.Input.Press();
        stage.Step(1f / 60);
        stage.Input.Release();
        stage.Step(1f / 60);
    }
}
