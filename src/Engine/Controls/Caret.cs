/*
 * Draws selection and caret from the draft last given to Show, at places asked of
 * Text.CaretBefore. These are in the units of the text's rectangle and used unchanged, so both
 * graphics need the same origin.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Controls;

/// <summary>Shows over a text where one writes, and what is selected.</summary>
internal sealed class Caret : Graphic
{
    private const float WidthUnits = 3;
    private const float SelectionAlpha = 0.25f;

    private (Draft Draft, bool IsLit) shown = (new Draft(""), false);

    public TextGraphic? Text { get; set; }

    public void Show(in Draft draft, bool isLit) => Set(ref shown, (draft, isLit));

    protected override void Fill(CanvasMesh mesh)
    {
        if (Text is null) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var height = Text.Style.Size * Text.Style.LineSpacing;

        var tint = (Tint)Color.WithAlpha(Color.A * SelectionAlpha);
        for (var i = shown.Draft.SelectionStart; i < shown.Draft.SelectionEnd; i++)
        {
            var (start, end) = (Text.CaretBefore(i), Text.CaretBefore(i + 1));
            // After a line's last character the caret is already on the next line, so no width can
            // be taken and that character stays unmarked.
            if (end.Y == start.Y) mesh.AddQuad(new Rect(start.X, start.Y, end.X - start.X, height), white.Uv, tint, tint);
        }

        if (!shown.IsLit) return;
        // Centres the bar: for x = 10 it covers 8.5 to 11.5.
        var at = Text.CaretBefore(shown.Draft.Caret) - new Vector2(WidthUnits / 2, 0);
        mesh.AddQuad(new Rect(at.X, at.Y + height * 0.1f, WidthUnits, height * 0.8f), white.Uv, (Tint)Color, (Tint)Color);
    }
}
