/*
 * Builds the object trees that PopupMgr asks for by path. The root holds two groups with one
 * switched-off "Tip" each, to be copied; the background tip and the invitation are used whole.
 * PopupMgr and PKInviteNotice find children by name and expect certain components on them, so a
 * change of either here needs a change there. The helpers further down build the shared parts:
 * plates, icons, words and rows.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.App.Popups;

/// <summary>What the short messages look like.</summary>
internal static class PopupTemplates
{
    /// <summary>
    /// The invitation lies below the tips, and the background tip above both.
    /// </summary>
    private const int InvitationOrder = 900, TipOrder = 1000, BackgroundTipOrder = 1100;
    private const string Ink = "#10282B", SoftInk = "#466063", Night = "#0C2023", Gold = "#FFC42E", Sunken = "#E9EFE8", Sky = "#6FC0F2";

    private static readonly Color Shadow = new(0.06f, 0.16f, 0.17f, 0.24f);

    public static void AddTo(Stage stage)
    {
        // The methods are handed over, not called: a tree is built, and its icons looked up, only
        // when a template is made.
        stage.Templates.Add("Prefabs/Popups/PopupRoot", Root);
        stage.Templates.Add("Prefabs/Popups/PopupCanvas", BackgroundTip);
        stage.Templates.Add("Prefabs/Popups/PKInviteNotice", Invitation);
    }

    private static GameObject Root() => new("PopupRoot", new RectTransform())
    {
        With = [new Canvas { SortOrder = TipOrder }, new CanvasScaler()],
        Children =
        [
            new GameObject("TipGroup", RectTransform.Filling()) { Children = [Tip()] },
            new GameObject("TipGroupTop", RectTransform.Filling()) { Children = [Banner()] },
        ],
    };

    /// <summary>
    /// PopupMgr needs the Button to end the tip by a click and the CanvasGroup to stop further
    /// clicks while it folds.
    /// </summary>
    private static GameObject Tip() => new("Tip", RectTransform.Standing(Alignment.LowerCenter, 0, 72, 0, 48))
    {
        IsSwitchedOn = false,
        With = [Line(new Edges(24, 14, 32, 14), spacing: 14), .. Fitted(72), new CanvasGroup(), new Button()],
        Children = [.. Plate(36, Night), Icon("info", 30, Sky), Words("Text", 22, 700, "#FFFFFF")],
    };

    // The gap to the edge of the screen belongs to it: so its own height takes it out of sight.
    private static GameObject Banner() => new("Tip", RectTransform.Standing(Alignment.UpperCenter, 0, 112))
    {
        IsSwitchedOn = false,
        With = [Line(new Edges(26, 22, 34, 50), spacing: 18), .. Fitted(112), new CanvasGroup { TakesHits = false }],
        Children = [.. Plate(24, Gold, new Edges(0, 0, 0, 28)), Icon("warning", 38, Ink), Words("Text", 22, 700, Ink)],
    };

    /// <summary>
    /// Sizes are twice those of the plain tip (144 for 72, 44 for 22) and belong to this canvas's
    /// own reference resolution. It takes no hits, so clicks reach what lies below.
    /// </summary>
    private static GameObject BackgroundTip() => new("PopupCanvas", new RectTransform())
    {
        With =
        [
            new Canvas { SortOrder = BackgroundTipOrder, TakesHits = false },
            new CanvasScaler { Mode = ScaleMode.Match, ReferenceResolution = new Vector2(2532, 1170) },
        ],
        Children =
        [
            new GameObject("Tip", RectTransform.Standing(Alignment.LowerCenter, 0, 144, 0, 96))
            {
                With = [Line(new Edges(64, 28), spacing: 0), .. Fitted(144)],
                Children = [.. Plate(72, Night), Words("Text", 44, 700, "#FFFFFF")],
            },
        ],
    };

    /// <summary>
    /// The PKInviteNotice component is not part of the template; PopupMgr adds it after making the
    /// object.
    /// </summary>
    private static GameObject Invitation() => new("PKInviteNotice", new RectTransform())
    {
        With = [new Canvas { SortOrder = InvitationOrder }, new CanvasScaler()],
        Children =
        [
            // It stands left of the screen and comes in by its own width, below a banner.
            new GameObject("Item", RectTransform.Standing(Alignment.UpperLeft, 616, 144, -616, -104))
            {
                // The plate leaves 48 free at the left and 28 at the top, so 568 by 116 of the 616
                // by 144 are seen. The face, 72 high and 22 from the bottom, then has 22 above it
                // too.
                Children =
                [
                    .. Plate(28, "#FFFFFF", new Edges(48, 0, 0, 28)),
                    new GameObject("Avatar", RectTransform.Standing(Alignment.LowerLeft, 72, 72, 70, 22))
                    {
                        Children = [new GameObject("Sprite", RectTransform.Filling()) { With = [new Image { Radius = 36 }] }],
                    },
                    Label("Name", 56, 24, 800, Ink),
                    Label("Tip", 24, 20, 600, SoftInk),
                    Round("BtnNo", -106, Sunken, "close"),
                    Round("BtnYes", -18, Gold, "check"),
                ],
            },
        ],
    };

    /// <summary>
    /// Placed from the lower left corner of the item. The face ends at 70 + 72 = 142 and the text
    /// runs from 158 to 408, clear of "BtnNo", which begins at 616 - 106 - 72 = 438.
    /// </summary>
    private static GameObject Label(string name, float y, int size, int weight, Color color)
    {
        var label = Words(name, size, weight, color);
        var rect = (RectTransform)label.Transform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(158, y), new Vector2(250, 34));
        return label;
    }

    /// <summary>
    /// A radius of half the width makes the box a circle. With x at -18 and -106 the two buttons
    /// stand 16 apart.
    /// </summary>
    private static GameObject Round(string name, float x, Color color, string icon) => new(name, RectTransform.Standing(Alignment.LowerRight, 72, 72, x, 22))
    {
        With = [new Box { Radius = 36, Color = color }, new Button { Transition = Transition.ColorTint }],
        Children = [new GameObject("Icon", RectTransform.Standing(Alignment.MiddleCenter, 34, 34)) { With = [Drawing(icon, Ink)] }],
    };

    /// <summary>A card and its shadow, behind all that stands on it.</summary>
    private static GameObject[] Plate(float radius, Color color, Edges margin = default) =>
    [
        new("Shadow", RectTransform.Filling(new Edges(margin.Left, margin.Bottom - 12, margin.Right, margin.Top + 12)))
        {
            // Ignored by the layout, or it would take a place in the row beside icon and words. It
            // lies 12 lower than the plate: the banner's margins of 28 above and 0 below become 40
            // and -12.
            With = [new Box { Radius = radius, Color = Shadow, Softness = 40 }, new LayoutElement { IsIgnored = true }],
        },
        new("Plate", RectTransform.Filling(margin))
        {
            With = [new Box { Radius = radius, Color = color }, new LayoutElement { IsIgnored = true }],
        },
    ];

    /// <summary>
    /// The row sets the size of its children, so the icon states its own through the LayoutElement.
    /// </summary>
    private static GameObject Icon(string icon, float size, Color color) => new("Icon", new RectTransform())
    {
        With = [Drawing(icon, color), new LayoutElement { PreferredWidth = size, PreferredHeight = size }],
    };

    /// <summary>
    /// The LayoutElement looks idle here, but PopupMgr.Copy sets the width of the text on it and
    /// fails without it.
    /// </summary>
    private static GameObject Words(string name, int size, int weight, Color color) => new(name, new RectTransform())
    {
        With = [new Text { FontSize = size, Weight = weight, Color = color, Alignment = Alignment.MiddleLeft }, new LayoutElement()],
    };

    private static Image Drawing(string icon, Color color)
        => new() { Sprite = Stage.Current.Resources.Sprite("icons/" + icon), Color = color, KeepsAspect = true };

    private static HorizontalLayout Line(Edges padding, float spacing) => new()
    {
        Padding = padding,
        Spacing = spacing,
        ChildAlignment = Alignment.MiddleLeft,
        ControlChildWidth = true,
        ControlChildHeight = true,
    };

    /// <summary>
    /// Grows with its content but not below the given height: in the plain tip an icon of 30 with
    /// 14 above and below needs only 58, and 72 holds.
    /// </summary>
    private static Component[] Fitted(float height)
        => [new FitToContent { Width = FitMode.Preferred, Height = FitMode.Preferred }, new LayoutElement { MinHeight = height }];
}
