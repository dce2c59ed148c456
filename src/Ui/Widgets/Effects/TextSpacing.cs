using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Ui.Widgets.Effects;

/// <summary>Moves the letters of a text apart; its lines stay where they are aligned to.</summary>
public sealed class TextSpacing : MeshEffect
{
    private const int CornersOfLetter = 4;

    /// <summary>Between two letters, in units of the canvas.</summary>
    public float _textSpacing { get; set; } = 1;

    protected override void Modify(CanvasMesh mesh)
    {
        if (mesh.VertexCount == 0) return;
        if (Get<TextGraphic>() is not { } text)
        {
            Log.Error("Missing Text component");
            return;
        }

        var letters = mesh.Vertices;
        for (var (start, end) = (0, 0); start <= text.Content.Length; start = end + 1)
        {
            end = text.Content.IndexOf('\n', start);
            if (end < 0) end = text.Content.Length;

            var before = (end - start - 1) * _textSpacing * text.Alignment.Across();
            for (var i = start; i < end; i++) Move(letters, i, (i - start) * _textSpacing - before);
        }
    }

    private static void Move(Span<CanvasVertex> letters, int letter, float way)
    {
        // A text that doesn't fit has fewer letters in its mesh.
        var first = letter * CornersOfLetter;
        if (first + CornersOfLetter > letters.Length) return;
        foreach (ref var corner in letters.Slice(first, CornersOfLetter)) corner.Position += new Vector3(way, 0, 0);
    }
}
