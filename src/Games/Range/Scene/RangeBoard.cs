/*
 * Builds the speed board that stands on the lawn and, for guns, the magazine on the screen. Build
 * makes two texts, hangs them on a world canvas under the board, and hands texts, board, magazine
 * and archer to one Billboard. The board's mesh is made once and kept in a Lazy, so Prepare can
 * have it ready before the scene is built; without Prepare the first Build makes it.
 */
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Billboard = Fletchwise.Games.Archer.Aiming.Billboard;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The speed board on the lawn, and the magazine that guns have beside it.</summary>
internal static class RangeBoard
{
    private static readonly Lazy<Mesh> shape = new(() => SpeedBoard.Build(new(2.5f, 0.98f), 2.1f).ToMesh());

    public static void Prepare() => _ = shape.Value;

    /// <param name="canvas">takes the magazine</param>
    public static void Build(GameObject canvas, Marksman archer)
    {
        Text label = Writing("#FFFFFF", 4), speed = Writing("#FFC42E", 6);
        var sheet = new GameObject("Canvas", new RectTransform { SizeDelta = new(4) })
        {
            With = [new Canvas { Kind = CanvasKind.World, WorldPixelsPerUnit = 16, TakesHits = false }],
            Children = [Line("SpeedLabel", label, 36), Line("SpeedText", speed, 30)],
        };
        var board = new GameObject("Board")
        {
            With = [new MeshRenderer(shape.Value, Surfaces.Solid(2, 0.05f)) { IsStill = true }],
            // Its texts are tall and narrow, made for a broad board.
            Children = [new GameObject("Texts") { Scaled = new(1.2f, 0.7f, 1), Children = [sheet] }],
        };
        _ = new GameObject("Billboard")
        {
            // Beside the target, and left of the toolbar in every window.
            At = new(4, 0, 19),
            Turned = new(0, 12, 0),
            With =
            [
                new Billboard(archer)
                {
                    speedLabel = label, speedText = speed, canvasBB = board, bulletManager = Magazine(canvas),
                },
            ],
            Children = [board],
        };
    }

    private static BulletManager? Magazine(GameObject canvas)
    {
        // Without a gun nothing is put on the canvas, and the Billboard gets null as its
        // bulletManager.
        if (!GlobalData.IsGun) return null;
        var magazine = new BulletManager();
        var plate = new Glass
        {
            Padding = new Edges(20, 8), Place = Place.At(Alignment.LowerCenter, new Edges(0, 24, 0, 0)),
            Children = [magazine],
        };
        plate.Raise(canvas.Transform, new Surround(Theme.Night));
        return magazine;
    }

    private static Text Writing(Color color, int size) => new()
    {
        FontSize = size, Weight = 800, Color = color, Wraps = false, Alignment = Alignment.MiddleRight, IsHitTarget = false,
    };

    /// <summary>
    /// The scale here undoes the stretch of "Texts" above it: 0.0535 × 1.2 and 0.0917 × 0.7 both
    /// come to about 0.064, so the letters keep their proportions. Change one pair only together
    /// with the other. The pivot is at the right edge, so a wider line grows to the left.
    /// </summary>
    private static GameObject Line(string name, Text text, float width)
        => new(name, new RectTransform
        {
            SizeDelta = new(width, 12), Pivot = new(1, 0.5f), LocalPosition = new(0.83f, 2.99f, -0.1f),
            LocalScale = new(0.0535f, 0.0917f, 1),
        })
        {
            With = [text],
        };
}
