using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Billboard = Fletchwise.Games.Archer.Aiming.Billboard;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The speed board on the lawn, and the magazine that guns have beside it.</summary>
internal static class RangeBoard
{
    private static readonly Lazy<Mesh> shape = new(() => SpeedBoard.Build(new(3.7f, 0.62f), 2.07f).ToMesh());

    public static void Prepare() => _ = shape.Value;

    /// <param name="canvas">takes the magazine</param>
    public static void Build(GameObject canvas)
    {
        Text label = Writing("#FFFFFF"), speed = Writing("#FFC42E");
        var sheet = new GameObject("Canvas", new RectTransform { SizeDelta = new(4) })
        {
            With = [new Canvas { Kind = CanvasKind.World, WorldPixelsPerUnit = 16, TakesHits = false }],
            Children = [Line("SpeedLabel", label, 60), Line("SpeedText", speed, 20)],
        };
        var board = new GameObject("Board")
        {
            With = [new MeshRenderer(shape.Value, Surfaces.Solid(2, 0.05f)) { IsStill = true }],
            // Its texts are tall and narrow, made for a broad board.
            Children = [new GameObject("Texts") { Scaled = new(1.2f, 0.7f, 1), Children = [sheet] }],
        };
        _ = new GameObject("Billboard")
        {
            At = new(4.7f, 0, 10),
            Turned = new(0, 20, 0),
            With = [new Billboard { speedLabel = label, speedText = speed, canvasBB = board, bulletManager = Magazine(canvas) }],
            Children = [board],
        };
    }

    private static BulletManager? Magazine(GameObject canvas)
    {
        if (GlobalData.MyDeviceMode != DeviceMode.Gun) return null;
        var magazine = new BulletManager();
        var plate = new Glass
        {
            Padding = new Edges(20, 8), Place = Place.At(Alignment.LowerCenter, new Edges(0, 24, 0, 0)),
            Children = [magazine],
        };
        plate.Raise(canvas.Transform, new Surround(Theme.Night));
        return magazine;
    }

    private static Text Writing(Color color) => new()
    {
        FontSize = 4, Weight = 800, Color = color, Wraps = false, Alignment = Alignment.MiddleCenter, IsHitTarget = false,
    };

    private static GameObject Line(string name, Text text, float width)
        => new(name, new RectTransform { SizeDelta = new(width, 5), LocalScale = new(0.05f, 0.0857f, 1) }) { With = [text] };
}
