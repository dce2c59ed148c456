/*
 * Checks how text is broken into lines, turned into quads, measured and hit by pointers. The line
 * test works on a TextLayout alone, while the others hang a text graphic under a canvas with Show
 * and read its mesh, widths or carets. They read these right after a change, with no frame in
 * between, so the graphic has to bring itself up to date when asked. The fonts belong to the
 * stage, and a language set on them stays for the rest of the test.
 */
using System.Numerics;
using System.Text;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Typography;

namespace Fletchwise.Engine.Tests.Typography;

public sealed class TextTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The width is given as a sample text, so the rows don't depend on the measures of a font. In
    /// the third row eight letters in the width of three make lines of 3, 3 and 2.
    /// </summary>
    [Theory]
    [InlineData("one two three", "one two", new[] { "one two ", "three" })]
    [InlineData("one\n\ntwo", "one two", new[] { "one\n", "\n", "two" })]
    [InlineData("aaaaaaaa", "aaa", new[] { "aaa", "aaa", "aa" })]
    [InlineData("超长文字，不断行。", "超长文字", new[] { "超长文", "字，", "不断行。" })] // no mark begins a line
    [InlineData("左に、走る球", "左に、走る", new[] { "左に、", "走る球" })] // after a pause sooner than within a word
    [InlineData("左に、すぐに走る球", "左に、すぐ", new[] { "左に、すぐ", "に走る球" })] // if no line is added
    [InlineData("もう一度的を撃つ", "もう一度的を撃", new[] { "もう一度的を", "撃つ" })] // after a particle, where there is no pause
    [InlineData("射箭（练习）", "射箭（", new[] { "射箭", "（练", "习）" })] // no bracket ends one
    [InlineData("同点の場合、1本勝負", "同点の場合、1", new[] { "同点の場合、", "1本勝負" })] // a number stays with what it counts
    public void LinesBreakWhereTheScriptAllows(string text, string width, string[] expected)
    {
        var layout = new TextLayout(stage.Fonts);
        layout.Set(width, new TextStyle(20));
        // The sample's width is read as an argument before this call replaces the layout's
        // content.
        layout.Set(text, new TextStyle(20), layout.Size.X);

        var lines = new List<string>();
        // A line keeps the space or line break that ends it, so the pieces joined together give
        // back the whole text.
        foreach (var line in layout.Lines) lines.Add(text[line.Start..line.End]);
        Assert.Equal(expected, lines);
    }

    [Fact]
    public void EveryCharacterHasItsQuad()
    {
        const string content = "a b\n<color=#BE2D3C>弓</color>";
        var text = Show(new Text { Content = content });
        // Letters of a tag and line breaks count as well, so the quad of the character at index i
        // begins at vertex 4 × i. Here 弓 is at index 19 and its quad begins at vertex 76.
        Assert.Equal(content.Length * 4, text.Mesh.VertexCount);

        var bow = text.Mesh.Vertices[content.IndexOf('弓') * 4];
        Assert.Equal((Tint)"#BE2D3C", bow.Color);
        Assert.Equal(Color.White, (Color)text.Mesh.Vertices[0].Color);
    }

    [Theory]
    [InlineData("直", Language.Chinese, "直", Language.English, true)]
    [InlineData("直", Language.Chinese, "直", Language.Japanese, false)]
    [InlineData("直す", Language.Chinese, "直", Language.Japanese, true)] // kana tell the script
    public void ChineseAndJapaneseLettersHaveTheirOwnFaces(string a, Language inA, string b, Language inB, bool isSame)
        => Assert.Equal(isSame, PictureOfFirstLetter(a, inA) == PictureOfFirstLetter(b, inB));

    /// <summary>
    /// At a font size of 20, an apostrophe is narrow in English but takes a full square of 20 in
    /// Chinese.
    /// </summary>
    [Theory]
    [InlineData(Language.English, 1, 10)] // a name and its apostrophe
    [InlineData(Language.Chinese, 20, 21)]
    public void MarksAreAsWideAsTheLanguageHasThem(Language language, float least, float most)
    {
        stage.Fonts.Language = language;
        var text = Show(new Text { FontSize = 20, Content = "陈s" });
        var width = text.PreferredWidth;
        text.Content = "陈’s";
        // The difference of the two widths leaves the mark alone, whatever the letters around it
        // measure.
        Assert.InRange(text.PreferredWidth - width, least, most);
    }

    [Fact]
    public void ARunningClockDoesNotTremble()
    {
        var text = Show(new Text { FontSize = 40, HasEqualDigits = true, Content = "1:11" });
        var width = text.PreferredWidth;
        text.Content = "8:48";
        // Compared without tolerance: narrow ones and wide eights must take exactly the same room.
        Assert.Equal(width, text.PreferredWidth);
    }

    [Fact]
    public void ItTellsHowMuchOfATextFits()
    {
        var text = Show(new Text { FontSize = 20, LineSpacing = 1 });
        text.Rect.Resize(new(100, 40)); // two lines of five letters
        // 100 / 20 gives five letters a line and 40 / (20 × 1) gives two lines. A text shorter
        // than the room gives its own length, as the next line shows.
        Assert.Equal(10, text.CountThatFits("一二三四五六七八九十一二三"));
        Assert.Equal(3, text.CountThatFits("一二三"));
    }

    [Fact]
    public void ALayoutFollowsItsTextInTheSameCall()
    {
        var text = Show(new Text { FontSize = 20, LineSpacing = 1.5f, Content = "一二三四五六七八九十" });
        text.GameObject.Add(new FitToContent { Width = FitMode.Preferred, Height = FitMode.Preferred }).Rebuild();
        // Ten letters of 20 make 200, and one line of 20 × 1.5 makes 30.
        Assert.True(Vector2.Distance(new(200, 30), text.Rect.Size) < 0.01f);
    }

    [Fact]
    public void ALinkTellsItsTarget()
    {
        var text = Show(new HyperlinkText
        {
            Content = "Read the <a href=terms>terms</a> first", Wraps = false, Alignment = Alignment.MiddleCenter,
        });
        var targets = new List<string>();
        text.onClickHref += targets.Add;
        // The second word is sought with its closing tag, because a plain "terms" would first be
        // found inside the href.
        foreach (var word in new[] { "Read", "terms</a>", "first" })
        {
            var corner = text.CaretBefore(text.Content.IndexOf(word, StringComparison.Ordinal));
            // The caret marks the lower left of the letter, so the click is moved a little right
            // and up to land on it.
            var point = text.Transform.ToWorld(new Vector3(corner.X + 4, corner.Y + 10, 0));
            stage.Pointers.Deliver(text.GameObject, PointerAct.Click, new PointerEvent { Position = point.XY() });
        }

        Assert.Equal(["terms"], targets);
    }

    [Fact]
    public void AFontMayBeAPictureWithATable()
    {
        var font = new BitmapFont(new Texture(4, 4));
        var text = Show(new Text { Font = font, Content = "A A" });
        // A font without characters gives no width. Filling its table below must reach the text
        // although its content stays the same.
        Assert.Equal(0, text.PreferredWidth);

        font.Characters = [new('A', new(0, 0), new(1, 0), new(0, 1), new(1, 1), 2, 12, -20, -4, 15, 10, 16),
            new(' ', default, default, default, default, 0, 0, 0, 0, 5, 0, 0)];
        // An A moves on by 15 and a space by 5, so 15 + 5 + 15 = 35.
        Assert.Equal(35, text.PreferredWidth);
        var third = text.Mesh.Vertices[8].Position;
        // The second A is the third character and starts at vertex 8, 15 + 5 = 20 to the right of
        // the first. Vertex 10 is the opposite corner of its quad, 10 across and 16 up.
        Assert.Equal((20f, new Vector3(10, 16, 0)),
            (third.X - text.Mesh.Vertices[0].Position.X, text.Mesh.Vertices[10].Position - third));
    }

    [Fact]
    public void ACaretFindsItsWayBack()
    {
        var text = Show(new Text { FontSize = 20, Content = "Meadow\n草地", Alignment = Alignment.MiddleCenter });
        text.Rect.Resize(new(300, 100));
        // Runs one past the last character, as a caret may also stand at the end: nine characters
        // have ten places. Centred lines of different lengths make sure that each line's own start
        // is used.
        for (var i = 0; i <= text.Content.Length; i++)
            Assert.Equal(i, text.IndexAt(text.CaretBefore(i) + new Vector2(0.1f, 5)));
    }

    /// <summary>
    /// Cuts the first letter's quad out of the font texture and writes it as a string, so that two
    /// faces can be compared by their shapes instead of by their places in the texture.
    /// </summary>
    private string PictureOfFirstLetter(string content, Language language)
    {
        var text = Show(new Text { Content = content, FontSize = 40 });
        // Builds the mesh once in the language set before, so that the change below has to renew
        // an existing picture.
        _ = text.Mesh;
        stage.Fonts.Language = language;
        var mesh = text.Mesh;
        Assert.NotNull(mesh.Texture);
        var size = new Vector2(mesh.Texture.Width, mesh.Texture.Height);
        // Vertices 0 and 2 are opposite corners, and their shares of the texture times its size
        // give pixels.
        var (from, to) = (mesh.Vertices[0].Uv * size, mesh.Vertices[2].Uv * size);
        var pixels = new StringBuilder();
        for (var y = (int)from.Y; y < (int)to.Y; y++)
            for (var x = (int)from.X; x < (int)to.X; x++)
                pixels.Append(mesh.Texture[x, y].A > 0.5f ? '#' : '.');
        return pixels.ToString();
    }

    /// <summary>
    /// Gives the graphic a canvas of its own and returns it as its own type, so callers can reach
    /// members such as onClickHref.
    /// </summary>
    private static T Show<T>(T text) where T : TextGraphic
    {
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children = [new GameObject("Text", new RectTransform()) { With = [text] }],
        };
        return text;
    }
}
