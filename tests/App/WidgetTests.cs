using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.App.Widgets;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(WrapMode.Loop, new[] { 0.5, 1.0, 1.5 })]
    [InlineData(WrapMode.Once, new[] { 0.5 })]
    public void AClipTellsEveryRoundAtItsSpeed(WrapMode mode, double[] seconds)
    {
        var player = new GameObject
        {
            With = [new MotionPlayer { Motions = [new("still", 3), new("wave", 1)] }, new AnimationPlayer { speed = 2 }],
        }
            .Need<AnimationPlayer>();
        var rounds = new List<(int, string, int)>();
        var times = new List<double>();
        player.completeCallback = result =>
        {
            rounds.Add((result.index, result.animationName, result.completeCount));
            times.Add(stage.Clock.GameSeconds);
        };
        stage.Advance(0.1f);
        var start = stage.Clock.GameSeconds;
        player.play(1, mode);

        stage.Advance(0.3f);
        player.Pause();
        stage.Advance(1);
        player.Resume();
        stage.Advance(1.3f);

        Assert.Equal(seconds.Select((_, i) => (1, "wave", i + 1)), rounds);
        Assert.Equal(seconds, times.Select(time => Math.Round(time - start - 1, 2)));
    }

    [Fact]
    public void OnlyTheTopmostMarkedCanvasesTakeHits()
    {
        var low = Marked(order: 1);
        var off = Marked(order: 1, takesHits: false);
        var top = Marked(order: 5);
        var twin = Marked(order: 5);
        Assert.Equal([false, false, true, true], new[] { low, off, top, twin }.Select(canvas => canvas.TakesHits));

        top.GameObject.IsSwitchedOn = false;
        Assert.False(low.TakesHits);
        twin.GameObject.Destroy();
        stage.Advance(0.02f);
        Assert.Equal([true, false], new[] { low, off }.Select(canvas => canvas.TakesHits));
    }

    [Theory]
    [InlineData(0.9f, false, false)]
    [InlineData(1.1f, false, true)]
    [InlineData(1.1f, true, false)] // the pointer left the control meanwhile
    public void ALongPressNeedsItsTimeOnTheControl(float seconds, bool isLeaving, bool isLong)
    {
        var control = new GameObject("Button", RectTransform.Filling()) { With = [new Box(), new LongPressMonitor()] };
        _ = new GameObject("Canvas", new RectTransform()) { With = [new Canvas()], Children = [control] };
        var calls = 0;
        control.Need<LongPressMonitor>().onLongPress = () => calls++;

        stage.Input.Move(new Vector2(100, 100));
        stage.Input.Press();
        stage.Advance(0.1f);
        if (isLeaving) stage.Input.Move(new Vector2(-10, 100));
        stage.Advance(seconds - 0.1f);
        stage.Input.Release();
        stage.Advance(2);

        Assert.Equal((isLong ? 1 : 0, isLong), (calls, control.Need<LongPressMonitor>().isLongPress));
    }

    [Fact]
    public void ATextThatIsTooLongEndsInDots()
    {
        var text = new Text { FontSize = 20, Wraps = true };
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children = [new GameObject("Name", new RectTransform { SizeDelta = new(120, 30) }) { With = [text] }],
        };

        TextEllipsis.SetTextWithEllipsis(text, "Robin");
        Assert.Equal("Robin", text.Content);

        const string Name = "Robin of the very long and winding name";
        TextEllipsis.SetTextWithEllipsis(text, Name);
        Assert.EndsWith("…", text.Content);
        Assert.StartsWith(text.Content[..^1], Name);
        Assert.InRange(text.PreferredWidth, 90, 120);
    }

    private static Canvas Marked(int order, bool takesHits = true) => new GameObject("Canvas", new RectTransform())
    {
        With = [new Canvas { SortOrder = order, TakesHits = takesHits }, new CanvasBlock()],
    }.Need<Canvas>();
}
