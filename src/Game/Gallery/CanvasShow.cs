/*
 * Builds one canvas straight from engine objects, without the elements and themes of the Ui
 * namespaces. Build lays a backdrop, then a column of texts at the upper left and a card at the
 * right, and the small helpers below it make the parts. Where a control moves or fills a part, as
 * the slider, the list and the text field do, the part is made first and then handed both to the
 * control and to the object that shows it.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>What canvases can draw: writing in three languages, shapes, pictures, and controls without a skin.</summary>
internal static class CanvasShow
{
    /// <summary>
    /// Shade has the digits of Ink and then an alpha of hex 24, about 14 percent, for the card's
    /// shadow.
    /// </summary>
    private const string Ink = "#10282B", Soft = "#466063", Gold = "#FFC42E", Green = "#1C7C4D",
        Paper = "#F4F6F0", Hairline = "#CBD7CF", Shade = "#10282B24";

    /// <summary>
    /// The stroke is currentColor, which leaves the colour to whoever draws the picture; the card
    /// draws it in Green.
    /// </summary>
    private const string Bow =
        """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor"
            stroke-width="2" stroke-linecap="round">
        <path d="M6 3c9 3 12 6 12 9s-3 6-12 9M6 3v18M3 12h18M18 9l3 3-3 3"/></svg>
        """;

    /// <summary>
    /// The backdrop comes first among the children, so that texts and card lie over it.
    /// </summary>
    public static GameObject Build() => new GameObject("Canvas", new RectTransform())
    {
        With = [new CanvasScaler(), new Canvas()],
        Children =
        [
            Part("Backdrop", RectTransform.Filling(), new Box { Color = "#CFE7EE", ColorBelow = "#E3ECD9" }),
            Column("Texts", 48, 700,
                Line("Where do you want to shoot today?", 40, 800),
                Line("The quick brown fox jumps over the lazy dog. AVATAR, Type, 0123456789", 20, 600),
                Line("今天想在哪里射箭？“直、骨、角、海”在中文里这样写——对吧……", 21, 700),
                Line("今日はどこで撃ちますか？「直、骨、角、海」は日本語ではこう書きます。", 21, 700),
                Line("Score: <color=#BE2D3C>1 284</color> points, <color=green>well done</color>!", 24, 700),
                Paragraph("A sentence may take two lines, and breaks between words. 中文和日文可以在任意两个字之间换行，但标点不会出现在行首。" +
                    "長い文章は、句読点が行頭に来ないように折り返されます。"),
                Field("Your name, 你的名字, お名前")),
            Card(),
        ],
    };

    /// <summary>
    /// The height is given as 0 because FitToContent sets it from the children. x and width are in
    /// canvas units from the upper left, with a fixed gap of 28 at the top.
    /// </summary>
    private static GameObject Column(string name, float x, float width, params GameObject[] children)
        => new(name, RectTransform.Standing(Alignment.UpperLeft, width, 0, x, -28))
        {
            With =
            [
                new VerticalLayout
                {
                    // The layout sets the children's widths and heights, which is why Line and
                    // Paragraph can pass a bare RectTransform. Field has to name a height of its
                    // own through a LayoutElement.
                    Spacing = 12, ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandWidth = true,
                },
                new FitToContent { Height = FitMode.Preferred },
            ],
            Children = children,
        };

    private static GameObject Line(string text, int size, int weight)
        => Part("Line", new RectTransform(), Words(text, size, weight));

    /// <summary>
    /// Makes its Text itself and not through Words, which turns wrapping off; here the lines have
    /// to break.
    /// </summary>
    private static GameObject Paragraph(string text) => Part("Paragraph", new RectTransform(),
        new Text { Content = text, FontSize = 20, Weight = 600, Color = Soft, LineSpacing = 1.5f });

    /// <summary>
    /// Rim and Window both fill the box, and the texts lie in the Window, inset at the sides, so
    /// that they don't touch the rim.
    /// </summary>
    private static GameObject Field(string hint)
    {
        // Both texts are kept in variables because InputField must refer to the very objects that
        // hang in the Window. Other copies would leave the shown texts untouched by typing.
        var (label, placeholder) = (Words("", 24, 600), Words(hint, 24, 600));
        (label.Alignment, placeholder.Alignment, placeholder.Color) = (Alignment.MiddleLeft, Alignment.MiddleLeft, "#5C7375");
        return new GameObject("Field", new RectTransform())
        {
            With =
            [
                new Box { Radius = 20, Color = Paper },
                new LayoutElement { PreferredHeight = 68 },
                new InputField { Label = label, Placeholder = placeholder },
            ],
            Children =
            [
                Part("Rim", RectTransform.Filling(), new Box { Radius = 20, LineWidth = 3, Color = Hairline }),
                new GameObject("Window", RectTransform.Filling(new Edges(20, 0)))
                {
                    // Cuts off writing that is longer than the field, as Words does not wrap.
                    With = [new Clip()],
                    Children =
                    [
                        Part("Hint", RectTransform.Filling(), placeholder),
                        Part("Label", RectTransform.Filling(), label),
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Parts are listed from back to front: shadow, face, frame, then the contents. The places are
    /// fixed by hand, so a change of one height may push parts together: counted from the lower
    /// edge, the button takes 40 to 112, the slider 150 to 164 and the list 190 to 320.
    /// </summary>
    private static GameObject Card() => new("Card", RectTransform.Standing(Alignment.MiddleRight, 420, 560, -48))
    {
        Children =
        [
            Part("Shadow", RectTransform.Filling(), new Box { Color = Shade, Radius = 28, Softness = 24, Spread = 4 }),
            Part("Face", RectTransform.Filling(), new Box { Radius = 28 }),
            Part("Frame", RectTransform.Filling(20), new Box { Radius = 14, LineWidth = 3, Color = Hairline }),
            Part("Icon", RectTransform.Standing(Alignment.UpperLeft, 34, 34, 40, -40),
                new Image { Sprite = new VectorSprite(Bow), Color = Green }),
            new GameObject("Clock", RectTransform.Standing(Alignment.UpperCenter, 120, 120, 0, -60))
            {
                With = [new Arc { Color = Gold, Width = 12, Share = 0.7f }],
                Children = [Centred("42", 56)],
            },
            new GameObject("Button", RectTransform.Standing(Alignment.LowerCenter, 280, 72, 0, 40))
            {
                With = [new Box { Radius = 20, Color = Gold }, new Button { Transition = Transition.ColorTint }],
                Children = [Centred("Play again", 24)],
            },
            Slider(),
            List(),
        ],
    };

    /// <summary>
    /// The knob is 40 high on a bar of 14, so it reaches 13 beyond it on either side. Half the size
    /// as radius makes the knob round.
    /// </summary>
    private static GameObject Slider()
    {
        // Slider gets these two rectangles and moves them, so the Bar and Knob objects below must
        // be built on the same instances.
        var bar = RectTransform.Filling();
        var knob = new RectTransform { SizeDelta = new(40) };
        return new GameObject("Slider", RectTransform.Standing(Alignment.LowerCenter, 320, 14, 0, 150))
        {
            With = [new Box { Radius = 7, Color = "#E9EFE8" }, new Slider { Bar = bar, Knob = knob, Max = 10, Value = 4 }],
            Children =
            [
                Part("Bar", bar, new Box { Radius = 7, Color = Green }),
                new GameObject("Knob", knob)
                {
                    With = [new Box { Radius = 20 }],
                    Children = [Part("Rim", RectTransform.Filling(), new Box { Radius = 20, LineWidth = 6, Color = Ink })],
                },
            ],
        };
    }

    private static GameObject List()
    {
        // Spans the full width and hangs from the top edge. With the pivot at the top, the content
        // grows downwards as FitToContent makes it higher, and the first row stays at the top.
        var content = new RectTransform
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default,
        };
        return new GameObject("List", RectTransform.Standing(Alignment.LowerCenter, 320, 130, 0, 190))
        {
            With = [new Box { Color = Paper }, new Clip(), new ScrollView { Content = content }],
            Children =
            [
                new GameObject("Content", content)
                {
                    // The height must follow the rows, for it is what goes beyond the view and can
                    // be scrolled. The nineteen gaps of 4 alone take 76 of the 130 in sight.
                    With =
                    [
                        new VerticalLayout { Spacing = 4, ControlChildWidth = true, ControlChildHeight = true },
                        new FitToContent { Height = FitMode.Preferred },
                    ],
                    Children = [.. Enumerable.Range(1, 20).Select(i => Line($"Row {i} of a list that scrolls", 20, 600))],
                },
            ],
        };
    }

    /// <summary>
    /// For an object with a single component and no children; those with more are written out in
    /// full.
    /// </summary>
    private static GameObject Part(string name, RectTransform place, Component look) => new(name, place) { With = [look] };

    /// <summary>
    /// Fills its parent and centres the writing within, so the text stays in the middle whatever
    /// the parent's size.
    /// </summary>
    private static GameObject Centred(string text, int size)
    {
        var words = Words(text, size, 800);
        words.Alignment = Alignment.MiddleCenter;
        return Part("Text", RectTransform.Filling(), words);
    }

    /// <summary>
    /// One line of writing in Ink. Callers may still change the result before it is placed, as
    /// Field and Centred do.
    /// </summary>
    private static Text Words(string text, int size, int weight)
        => new() { Content = text, FontSize = size, Weight = weight, Color = Ink, Wraps = false };
}
