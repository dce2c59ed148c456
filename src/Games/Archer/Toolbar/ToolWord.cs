using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>What a tool is called, to its left: while the player points at it, and at first.</summary>
internal sealed class ToolWord : Section
{
    private const float UnitsFromEdge = 88; // of the tool, at its right
    private const float FadeSeconds = 0.2f;

    private readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    private readonly Caption label;

    public ToolWord(int text)
    {
        label = new Caption { Text = TextAutoLanguage.GetText(text), Wraps = false };
        Place = Place.At(Alignment.MiddleRight, new Edges(0, 0, UnitsFromEdge, 0));
    }

    /// <summary>Until then it is there without being pointed at, in game time.</summary>
    public required double StaysUntilSeconds { get; init; }

    protected override Element Build()
        => new Glass { Name = "Label", Padding = new Edges(14, 4), Radius = 16, Children = [label] };

    protected override void OnCreated() => GameObject.Add(group);

    protected override void OnFrame()
    {
        var isPointedAt = Transform.Parent?.GameObject.Get<Selectable>() is { State: ControlState.Highlighted };
        var goal = isPointedAt || Clock.GameSeconds < StaysUntilSeconds ? 1 : 0;
        if (group.Alpha != goal) group.Alpha = Vectors.Towards(group.Alpha, goal, Clock.UnscaledFrameSeconds / FadeSeconds);
    }
}
