/*
 * Builds the board object with a SpiderWeb on it, which draws nothing until Span gives it places.
 * The board's mesh is made once and shared by all instances.
 */
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>The board with a spider's web, before which balls show themselves.</summary>
internal static class SpiderTemplate
{
    public const string Path = "Prefabs/SpiderObj";

    private static readonly Lazy<Mesh> board = new(static () => SpiderBoard.Build().ToMesh());

    /// <summary>
    /// Reading the value forces the mesh to be built now, instead of during the first Build.
    /// </summary>
    public static void Prepare() => _ = board.Value;

    public static GameObject Build() => new("SpiderObj")
    {
        With = [new SpiderWeb()],
        Children =
        [
            new GameObject("Board")
            {
                With = [new MeshRenderer(board.Value, Surfaces.Solid(0.8f, 0.06f)) { CastsShadow = false }],
            },
        ],
    };
}
