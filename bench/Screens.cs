using System.Diagnostics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Bench;

/// <summary>
/// What screens made of elements cost: goals are 30 ms to open 200 elements, and 1 ms and no garbage a frame while 500 rest.
/// </summary>
public static class Screens
{
    private const float Frame = 1f / 60;
    private const int ElementsPerCard = 10;

    public static void Run()
    {
        foreach (var elements in new[] { 200, 500 })
        {
            using var stage = new Stage();
            for (var round = 0; round < 5; round++)
            {
                var start = Stopwatch.GetTimestamp();
                var screen = Open(elements);
                Draw(stage);
                Console.WriteLine($"{elements,5} elements: opened in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
                screen.Destroy();
                Draw(stage);
            }

            Open(elements);
            Measure.Loop("      a frame at rest", frames =>
            {
                for (var i = 0; i < frames; i++) Draw(stage);
                return stage;
            }, steps: 200);
        }
    }

    private static void Draw(Stage stage)
    {
        stage.Step(Frame);
        stage.Canvases.Paint();
    }

    private static GameObject Open(int elements) => Sheets.Make("Screen", new Grid
    {
        Cell = new(240, 130), Spacing = new(8),
        Children = [.. Enumerable.Range(0, elements / ElementsPerCard).Select(static number => new Card
        {
            Padding = 12,
            Children =
            [
                new Row
                {
                    Children =
                        [new Symbol { Icon = Icons.Target }, new Strong { Text = $"Card {number}" }, new Chip { Text = "最好" }],
                },
                new Row
                {
                    Children =
                    [
                        new Button { Text = "Back", IsSmall = true }, new PrimaryButton { Text = "Play", IsSmall = true },
                    ],
                },
            ],
        })],
    }, Theme.Day);
}
