using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;
using Fletchwise.Ui.Widgets.Effects;
using Fletchwise.Ui.Widgets.Frames;
using Fletchwise.Ui.Widgets.Jigsaw;
using Kd.Picker;
using Vek;
using Line = LineUI.Line;

namespace Fletchwise.Game.Gallery;

/// <summary>What is more than a control, or less.</summary>
internal static class WidgetPage
{
    private const string Places =
        """
        <Location>
          <CountryRegion Name="中国" Code="1">
            <State Name="广东" Code="44"><City Name="广州" Code="1"/><City Name="深圳" Code="3"/></State>
            <State Name="四川" Code="51"><City Name="成都" Code="1"/></State>
          </CountryRegion>
          <CountryRegion Name="日本" Code="JPN">
            <State Name="東京都" Code="13"/>
            <State Name="北海道" Code="1"><City Name="札幌市" Code="1"/></State>
          </CountryRegion>
          <CountryRegion Name="Deutschland" Code="DEU"><State Name="Mecklenburg-Vorpommern" Code="MV"/></CountryRegion>
          <CountryRegion Name="Monaco" Code="MCO"/>
        </Location>
        """;

    private static readonly Vector2[] screen = [new(-0.6f, -0.5f), new(0.7f, -0.6f), new(0.6f, 0.6f), new(-0.7f, 0.5f)];

    private static readonly Vector2 half = new(230, 130);

    public static GameObject Cards() => Sheets.Make("Cards", new Area
    {
        Children =
        [
            new Backdrop { Path = "art/backdrop-home" },
            new Carousel
            {
                Place = Place.Filling(new Edges(0, 252, 0, 120)),
                Cards = [.. "archery wolf wall fruit duck hare pheasant".Split(' ').Select(Card)],
            },
        ],
    }, Theme.Day);

    public static GameObject Dates() => Over(new DatePickerGroupNew());

    public static GameObject Wheels() => Over(new DatePickerGroup());

    public static GameObject Locations() => Over(new LocationPickerGroup(Places));

    public static GameObject Puzzle() => Over(new ValidateJigsawView());

    public static GameObject Drawings() => Sheets.Make("Drawings", new Area
    {
        Children =
        [
            new Backdrop(),
            new Grid
            {
                Place = Place.Filling(new Edges(48, 84)), Cell = new(380, 250), Align = Alignment.MiddleCenter,
                Children =
                [
                    Show("Line", new Exhibit(Corners())),
                    Show("Line with mask", new Exhibit(Mask())),
                    Show("LineGenerator", new Area { Children = [new Exhibit(Outline(1)), new Exhibit(Outline(0.7f))] }),
                    Show("RectBorder, VernierCaliper", new Row { Align = Alignment.MiddleCenter, Children = [Frame(), Scale()] }),
                    Show("TwoPoleSwitch",
                        new Row { Align = Alignment.MiddleCenter, Children = [new SwitchShow(true), new SwitchShow(false)] }),
                    Show("Gradient1, TextSpacing, CustomFontImportor",
                        new Column { Spacing = 4, Children = [Tinted(), Spaced(), Digits()] }),
                ],
            },
        ],
    }, Theme.Day);

    private static Line Corners()
    {
        var line = new Line
        {
            loop = true, thickness = 4, roundCount = 8, Color = Theme.Day.Blue, quadrilateralSize = new(64, 12),
            quadColor = Theme.Gold,
            bDrawFan = true, fanColor = Theme.Day.BlueSoft, fanOuterRadius = 28,
            bDrawArrow = true, arrowColor = Theme.Day.Red, arrowLength = 14, arrowWidth = 14, arrowHeadHeight = 14, arrowDis = 18,
        };
        line.SetLine([.. screen.Select(static point => point * half)]);
        return line;
    }

    private static Line Mask()
    {
        var line = new Line
        {
            loop = true, thickness = 2, Color = Color.White, bDrawQuad = false, bDrawMask = true, maskColor = "#10282B90",
        };
        line.SetLine([.. screen.Select(static point => point * half)]);
        return line;
    }

    private static LineGenerator Outline(float size) => new()
    {
        Points = [.. screen.Select(point => point * size)], Loop = true, LineThickness = 7, IsDashed = size < 1, DashLength = 16,
        GapLength = 10,
        Color = size < 1 ? Theme.Day.Orange : Theme.Day.Green,
    };

    private static Exhibit Frame()
    {
        var border = new RectBorder
        {
            borderColor = Theme.Day.Blue, borderWidth = 4, borderRadiusSwitch = new(true, false, true, false),
        };
        return new Exhibit(new Image { Color = Theme.Day.BlueSoft }, border) { Width = 130, Height = 100 };
    }

    private static Exhibit Scale()
    {
        var scale = new VernierCaliper { lineWidth = 3, lineSpace = 12, lineHeight = 40, lineColor = Theme.Day.Ink };
        return new Exhibit(new Image(), scale) { Width = 150, Height = 60 };
    }

    private static Exhibit Tinted()
    {
        var text = new Text { Content = "Fletchwise", FontSize = 36, Weight = 800, Alignment = Alignment.MiddleCenter };
        return new Exhibit(text, new Gradient1 { Color1 = Theme.Day.Blue, Color2 = Theme.Day.Red }) { Height = 56 };
    }

    private static Exhibit Spaced()
    {
        var text = new Text { Content = "射箭 アーチェリー", FontSize = 24, Color = Theme.Day.Ink, Alignment = Alignment.MiddleCenter };
        return new Exhibit(text, new TextSpacing { _textSpacing = 6 }) { Height = 40 };
    }

    private static Exhibit Digits()
    {
        var text = new Text { Content = "0123456789", Font = PixelFont.Make(), Color = Theme.Day.Green };
        text.Alignment = Alignment.MiddleCenter;
        return new Exhibit(text) { Height = 56 };
    }

    private static CarouselCard Card(string name) => new() { Picture = $"art/{name}", Text = name, Detail = "96.4 m" };

    private static Card Show(string name, Element widget) => new()
    {
        Padding = 16, Spacing = 8,
        Children = [new Caption { Text = name, Tone = Tone.Soft }, new Area { Share = 1, Children = [widget] }],
    };

    private static GameObject Over(Popup popup)
        => Sheets.Make(popup.Name, new Area { Children = [new Backdrop { Path = "art/backdrop-home" }, popup] }, Theme.Day);
}
