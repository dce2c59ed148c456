using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>One way to play: its picture, its name, and what it is like.</summary>
internal static class ChoiceCard
{
    public const float Units = 340;

    /// <summary>Where four stand side by side.</summary>
    public const float NarrowUnits = 278;

    // Below this a heading would shrink on one card and not on the next.
    private const float HeadingUnits = 250;

    // Pictures end at one height, however long the words below them are.
    private const float NameUnits = 76, WordsUnits = 140;

    /// <param name="detailKey">null: the name says it all</param>
    public static CardButton Of(string name, string picture, string key, string? detailKey, Action clicked, float width = Units)
    {
        var hasDetail = detailKey is not null;
        var detail = new Body { Key = detailKey, IsVisible = hasDetail, Tone = Tone.Soft, Align = Alignment.UpperLeft };
        Label title = width < HeadingUnits
            ? new Strong { Key = key, Wraps = false, Align = Alignment.MiddleLeft }
            : new Heading { Key = key, Wraps = false, Align = Alignment.MiddleLeft };
        return new CardButton
        {
            Name = name, Width = width, Spacing = 0, Clicked = clicked,
            Children =
            [
                new Picture { Path = picture, Share = 1, Radius = 20, IsLocked = detailKey == Doors.ComingSoon },
                new Column
                {
                    Spacing = 6, Padding = new Edges(8, 0, 8, 20), Height = hasDetail ? WordsUnits : NameUnits,
                    Children = [title, detail],
                },
            ],
        };
    }
}
