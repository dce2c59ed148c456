using System.Diagnostics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Bench;

/// <summary>What a screen costs: at rest, when one text changes, when a pointer is over it, and when it opens.</summary>
public static class Canvases
{
    private const float Frame = 1f / 60;

    public static void Run()
    {
        foreach (var elements in new[] { 200, 500, 2000 })
        {
            using var stage = new Stage();
            Open(stage, elements);
            stage.Step(Frame);
            stage.Canvases.Paint();
            stage.Find<Canvas>()?.GameObject.Destroy();
            stage.Step(Frame);

            var start = Stopwatch.GetTimestamp();
            Open(stage, elements);
            stage.Step(Frame);
            stage.Canvases.Paint();
            Console.WriteLine($"{elements,5} elements: opened in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");

            var text = stage.Find<Text>();
            var number = 0;
            Measure(stage, "at rest", static () => { });
            Measure(stage, "one text changes", () => text!.FontSize = 20 + (number++ & 1));
            Measure(stage, "under the pointer", () => stage.Input.Move(new(600 + (number++ & 1), 400)));
        }
    }

    private static void Measure(Stage stage, string name, Action change)
    {
        const int Frames = 600;
        for (var i = 0; i < Frames; i++) Draw();

        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        for (var i = 0; i < Frames; i++) Draw();
        var milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        Console.WriteLine($"{"",5} {name}: {milliseconds:0.000} ms and {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames} bytes a frame");

        void Draw()
        {
            change();
            stage.Step(Frame);
            stage.Canvases.Paint();
        }
    }

    /// <summary>Cards in a grid: each a box, an icon's place, a title and a button with its text.</summary>
    public static void Open(Stage stage, int elements) => stage.Build(() => new GameObject("Canvas", new RectTransform())
    {
        With = [new CanvasScaler(), new Canvas()],
        Children =
        [
            new GameObject("Grid", RectTransform.Filling(20))
            {
                With = [new GridLayout { CellSize = new(120, 60), Spacing = new(4) }],
                Children = [.. Enumerable.Range(0, elements / 5).Select(Card)],
            },
        ],
    });

    private static GameObject Card(int number) => new($"Card {number}", new RectTransform())
    {
        With = [new Box { Radius = 12 }, new VerticalLayout { ControlChildHeight = true, ControlChildWidth = true, Padding = 4 }],
        Children =
        [
            new GameObject("Title", new RectTransform()) { With = [new Text { Content = $"Card {number}", FontSize = 20, Color = Color.Black }] },
            new GameObject("Best", new RectTransform()) { With = [new Text { Content = $"最好成绩 {number}", FontSize = 18, Color = Color.Black }] },
            new GameObject("Button", new RectTransform())
            {
                With = [new Box { Radius = 8, Color = "#FFC42E" }],
                Children = [new GameObject("Text", RectTransform.Filling()) { With = [new Text { Content = "Play", FontSize = 18 }] }],
            },
        ],
    };
}
