using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>What a tool is called, beside it: while the player points at it, and at first.</summary>
public sealed class ToolWord : Section
{
    private const int RoundsWithWords = 3;
    private const float WordSeconds = 6;
    private const float UnitsFromEdge = 88; // of the tool, at its far side
    private const float FadeSeconds = 0.2f;

    private readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    private readonly Caption label;

    private ToolWord(int text) => label = new Caption { Text = TextAutoLanguage.GetText(text), Wraps = false };

    /// <summary>Until then it is there without being pointed at, in game time.</summary>
    private double StaysUntilSeconds { get; init; }

    /// <summary>Nobody learns all signs at once: in a player's first rounds each says what it is for.</summary>
    /// <returns>until when, in game time; 0: he knows them</returns>
    public static double BeginRound()
    {
        var stage = Stage.Current;
        var key = OwnValues.KeyOf("RoundsWithWords,");
        var rounds = stage.Store.Whole(key);
        if (rounds >= RoundsWithWords) return 0;
        stage.Store.Set(key, rounds + 1);
        return stage.Clock.GameSeconds + WordSeconds;
    }

    /// <param name="untilSeconds">see <see cref="BeginRound"/></param>
    /// <param name="isAtLeft">the tools stand at the left edge, and their words to the right of them</param>
    /// <param name="tools">each with its text</param>
    public static void Explain(double untilSeconds, bool isAtLeft, params ReadOnlySpan<(Element Tool, int Text)> tools)
    {
        var place = isAtLeft
            ? Place.At(Alignment.MiddleLeft, new Edges(UnitsFromEdge, 0, 0, 0))
            : Place.At(Alignment.MiddleRight, new Edges(0, 0, UnitsFromEdge, 0));
        foreach (var (tool, text) in tools)
            new ToolWord(text) { StaysUntilSeconds = untilSeconds, Place = place }
                .Raise(tool.Transform, new Surround(Theme.Night));
    }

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
