/*
 * Makes the canvas that floating texts hang on, and the template that is registered under
 * FlotagePool.Text. UIManager.Init calls Build and keeps the result as the root under which
 * Flotage looks for its neighbours.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>The sheet that floating texts rise on, and what each of them looks like.</summary>
internal static class FloatingTexts
{
    private static readonly Color ink = "#10282B";

    public static void AddTo(TemplateSet templates) => templates.Add(FlotagePool.Text, Text);

    public static GameObject Build(int sortOrder) => new("FlotageRoot", new RectTransform())
    {
        Layer = Layers.Ui, With = [new Canvas { SortOrder = sortOrder, TakesHits = false }, new CanvasScaler()],
    };

    private static GameObject Text()
    {
        var text = new Text
        {
            FontSize = 40, Weight = 800, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false,
        };
        // Its middle is where something happened.
        var place = new RectTransform { AnchorMin = default, AnchorMax = default, SizeDelta = new(300, 60) };
        // The same Text goes in twice: as a component of the object, and into Flotage, which
        // writes and measures it.
        return new GameObject("TextFlotage", place)
        {
            Layer = Layers.Ui, With = [text, new Outline { Color = ink, Width = 3 }, new Flotage { Text = text }],
        };
    }
}
