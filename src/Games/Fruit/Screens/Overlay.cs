using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>The sheet for what stands at places of the screen: stains, words of praise, the crosshair.</summary>
public sealed class Overlay
{
    private const float StainUnits = 420;
    private const int TextSize = 54;

    private static readonly Color ink = "#4A2340";

    private readonly GameObject root;

    public Overlay(string name, int sortOrder)
        => root = new GameObject(name, new RectTransform())
        {
            Layer = Layers.Ui, With = [new Canvas { SortOrder = sortOrder, TakesHits = false }, new CanvasScaler()],
        };

    public bool IsShown { set => root.IsSwitchedOn = value; }

    public void Add(GameObject part) => part.Transform.SetParent(root.Transform, keepWorldPose: false);

    /// <param name="screen">in pixels from the lower left corner</param>
    /// <param name="stays">until the sheet is wiped</param>
    public void Stain(Color juice, Vector2 screen, bool stays, float size = 1)
    {
        var stain = new GameObject("Stain", RectTransform.Standing(Alignment.MiddleCenter, StainUnits, StainUnits))
        {
            With = [new StainBehaviour { Juice = juice, Size = size, Stays = stays }],
        };
        Add(stain);
        stain.Transform.Position = new Vector3(screen, 0);
    }

    public Text Write(string name, RectTransform place, string words, Color color)
    {
        var text = new Text
        {
            Content = words, FontSize = TextSize, Weight = 800, Wraps = false, Alignment = Alignment.MiddleCenter, Color = color,
            IsHitTarget = false,
        };
        Add(new GameObject(name, place) { With = [text, new Outline { Color = ink, Width = 4 }] });
        return text;
    }

    /// <summary>Draws a stain and all letters where nobody sees them: else a game would stop for them at its first hit.</summary>
    public void Rehearse(params ReadOnlySpan<string> words)
    {
        var outside = new Vector2(-10_000);
        Stain(Color.White, outside, stays: true);
        var place = RectTransform.Standing(Alignment.MiddleCenter, 1000, 70, outside.X, outside.Y);
        Write("Letters", place, string.Concat(words), Color.White.WithAlpha(0));
    }

    /// <summary>Takes away all that is on it.</summary>
    public void Clear()
    {
        // From the end: they leave the list as they go.
        for (var i = root.Transform.Children.Count - 1; i >= 0; i--) root.Transform.Children[i].GameObject.Destroy();
    }
}
