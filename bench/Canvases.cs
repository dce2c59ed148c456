/*
 * Times a screen of cards in three sizes: first its opening, then three kinds of frame on the
 * screen that was opened. Each size has a stage of its own, in which a first screen is opened,
 * painted and destroyed before the clock starts, so that the timed opening does not pay for what
 * happens only once. Open builds the tree of objects, and MeasureFrames hands the repeated frames
 * to Measure.
 */
using System.Diagnostics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Bench;

/// <summary>What a screen costs: at rest, when one text changes, when a pointer is over it, and when it opens.</summary>
public static class Canvases
{
    /// <summary>
    /// Game time that passes in a step; it does not hold the loop back to 60 frames a second.
    /// </summary>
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

            // Taken after the second opening, so that the text being changed is on the measured
            // screen.
            var text = stage.Find<Text>();
            var number = 0;
            MeasureFrames(stage, "at rest", static () => { });
            // The lowest bit of the counter switches between 20 and 21, so each frame brings a
            // real change and not the same size again.
            MeasureFrames(stage, "one text changes", () => text!.FontSize = 20 + (number++ & 1));
            // Goes on with the same counter: the pointer swings between 600 and 601, and so moves
            // in each frame.
            MeasureFrames(stage, "under the pointer", () => stage.Input.Move(new(600 + (number++ & 1), 400)));
        }
    }

    /// <summary>
    /// The change is made inside the measured loop, so its own cost is part of the frame's.
    /// </summary>
    private static void MeasureFrames(Stage stage, string name, Action change)
        => Measure.Loop($"      a frame, {name}", frames =>
        {
            for (var i = 0; i < frames; i++)
            {
                change();
                stage.Step(Frame);
                stage.Canvases.Paint();
            }
            return stage;
        }, steps: 200);

    /// <summary>Cards in a grid: each a box, an icon's place, a title and a button with its text.</summary>
    public static void Open(Stage stage, int elements) => stage.Build(() => new GameObject("Canvas", new RectTransform())
    {
        With = [new CanvasScaler(), new Canvas()],
        Children =
        [
            new GameObject("Grid", RectTransform.Filling(20))
            {
                // Five elements make one card, so 200 elements are 40 cards; a remainder would be
                // dropped.
                With = [new GridLayout { CellSize = new(120, 60), Spacing = new(4) }],
                Children = [.. Enumerable.Range(0, elements / 5).Select(Card)],
            },
        ],
    });

    /// <summary>
    /// Makes five game objects: the card, two lines, the button and the button's text. Open divides
    /// by that number, so both must change together.
    /// </summary>
    private static GameObject Card(int number) => new($"Card {number}", new RectTransform())
    {
        With = [new Box { Radius = 12 }, new VerticalLayout { ControlChildHeight = true, ControlChildWidth = true, Padding = 4 }],
        Children =
        [
            Line("Title", $"Card {number}", fontSize: 20),
            Line("Best", $"最好成绩 {number}", fontSize: 18),
            new GameObject("Button", new RectTransform())
            {
                With = [new Box { Radius = 8, Color = "#FFC42E" }],
                Children =
                [
                    new GameObject("Text", RectTransform.Filling()) { With = [new Text { Content = "Play", FontSize = 18 }] },
                ],
            },
        ],
    };

    private static GameObject Line(string name, string text, int fontSize) => new(name, new RectTransform())
    {
        With = [new Text { Content = text, FontSize = fontSize, Color = Color.Black }],
    };
}
