/*
 * Checks effects that alter the mesh of a text or an image, and the reading of a font description.
 * The mesh tests show a component on a canvas and read its vertices; for spacing, the same text is
 * shown with and without the effect and the places are subtracted.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Widgets.Effects;
using Fletchwise.Ui.Widgets.Fonts;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class EffectTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Letter i of n moves by 10 * i, less nothing, half or all of 10 * (n - 1). For "cde" aligned
    /// right that gives -20, -10 and 0.
    /// </summary>
    [Theory]
    [InlineData(Alignment.UpperLeft, "abc", new float[] { 0, 10, 20 })]
    [InlineData(Alignment.UpperCenter, "abc", new float[] { -10, 0, 10 })]
    [InlineData(Alignment.UpperRight, "abc", new float[] { -20, -10, 0 })]
    [InlineData(Alignment.UpperRight, "ab\ncde", new float[] { -10, 0, 0, -20, -10, 0 })] // every line for itself; a break stays
    public void LettersMoveApartAndLinesStayAligned(Alignment alignment, string content, float[] ways)
    {
        var before = Left(new Text { Content = content, Alignment = alignment });
        var after = Left(new Text { Content = content, Alignment = alignment }, new TextSpacing { _textSpacing = 10 });
        Assert.Equal(ways, after.Zip(before, static (x, old) => MathF.Round(x - old, 2)));
    }

    [Theory]
    [InlineData(-90, "#FF0000", "#0000FF")] // from left to right
    [InlineData(90, "#0000FF", "#FF0000")]
    [InlineData(0, "#0000FF", "#0000FF")] // from top to bottom: these two lie below
    public void AGradientTurnsWithItsAngle(float angle, string left, string right)
    {
        var image = Shown.Component(new Image(), 80, 40, new Gradient1 { Color1 = "#FF0000", Color2 = "#0000FF", Angle = angle });
        // Vertices 0 and 3 are the lower left and lower right corners.
        Assert.Equal((left, right), (image.Mesh.Vertices[0].Color, image.Mesh.Vertices[3].Color));
    }

    [Fact]
    public void ADescriptionGivesThePlacesOfLetters()
    {
        var letters = CustomFontImportor.Read(
            """
            info face="Score" size=20
            common lineHeight=24 scaleW=256 scaleH=256
            page id=0 file="score.png"
            chars count=2
            char id=65 x=0 y=0 width=10 height=20 xoffset=1 yoffset=3 xadvance=12 page=0
            char id=66 x=10 y=0 width=10 height=20 xoffset=0 yoffset=0 xadvance=12 page=0
            kernings count=2
            kerning first=65 second=66 amount=-1
            kerning first=66 second=65 amount=-1
            """);

        Assert.Equal(['A', 'B'], letters.Select(static letter => (char)letter.Index));
        // The picture counts from its top and the texture from its bottom: a glyph 20 high at y =
        // 0 reaches from (256 - 20) / 256 up to 1.
        Assert.Equal((new Vector2(0, 236 / 256f), new Vector2(10 / 256f, 1)), (letters[0].UvBottomLeft, letters[0].UvTopRight));
        // MaxX is 1 + 10, MaxY is the offset 3 downwards, and MinY lies 20 below that. The advance
        // stays 12 despite the kerning lines.
        Assert.Equal((1f, 11f, -23f, -3f, 12f),
            (letters[0].MinX, letters[0].MaxX, letters[0].MinY, letters[0].MaxY, letters[0].Advance));
    }

    private static float[] Left(Text text, params Component[] beside)
    {
        Shown.Component(text, 400, 200, beside);
        var corners = text.Mesh.Vertices;
        var places = new float[corners.Length / 4];
        // Four vertices make a letter, and a line break takes up four as well, so the index equals
        // that of the character.
        for (var i = 0; i < places.Length; i++) places[i] = corners[i * 4].Position.X;
        return places;
    }
}
