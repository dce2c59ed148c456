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
using Fletchwise.Ui.Widgets.Lines;
using Fletchwise.Ui.Widgets.Pickers;
using Line = Fletchwise.Ui.Widgets.Lines.Line;

namespace Fletchwise.Game.Gallery;

/// <summary>What is more than a control, or less.</summary>
internal static class WidgetPage
{
    private const string Places =
        """
        <Location>
          <CountryRegion Name="中国" Code="1"><State Name="广东" Code="44"><City Name="广州" Code="1"/><City Name="深圳" Code="3"/></State><State Name="四川" Code="51"><City Name="成都" Code="1"/></State></CountryRegion>
          <CountryRegion Name="日本" Code="JPN"><State Name="東京都" Code="13"/><State Name="北海道" Code="1"><City Name="札幌市" Code="1"/></State></CountryRegion>
          <CountryRegion Name="Deutschland" Code="DEU"><State Name="Mecklenburg-Vorpommern" Code="MV"/></CountryRegion>
          <CountryRegion Name="Monaco" Code="MCO"/>
        </Location>
        """;

    private static readonly Vector2[] screen = [new(-0.6f, -0.5f), new(0.7f, -0.6f), new(0.6f, 0.6f), new(-0.7f, 0.5f)];

    public static GameObject Cards() => Sheets.Make("Cards", new Area
    {
        Children =
        [
            new Backdrop { Path = "art/backdrop-home" },
            new Carousel
            {
                Place = Place.Filling(new Edges(0, 252, 0, 120)),
                Cards = [.. "archery wolf wall fruit duck hare pheasant".Split(' ').Select(name => new CarouselCard { Picture = $"art/{name}", Text = name, Detail = "96.4 m" })],
            },
        ],
    }, Theme.Day);

    public static GameObject Dates() => Over(new DatePickerGroupNew());

    public static GameObject Wheels() => Over(new DatePickerGroup());

    public static GameObject Locations() => Over(new LocationPickerGroup(Places));

    public static GameObject Puzzle() => Over(new ValidateJigsawView());

    public static GameObject Drawings()
    {
        var corners = new Line { loop = true, thickness = 4, roundCount = 8, Color = Theme.Day.Blue, quadrilateralSize = new(64, 12), quadColor = Theme.Gold, bDrawFan = true, fanColor = Theme.Day.BlueSoft, fanOuterRadius = 28, bDrawArrow = true, arrowColor = Theme.Day.Red, arrowLength = 14, arrowWidth = 14, arrowHeadHeight = 14, arrowDis = 18 };
        corners.SetLine([.. screen.Select(static point => point * new Vector2(230, 130))]);
        var mask = new Line { loop = true, thickness = 2, Color = Color.White, bDrawQuad = false, bDrawMask = true, maskColor = "#10282B90" };
        mask.SetLine([.. screen.Select(static point => point * new Vector2(230, 130))]);

        return Sheets.Make("Drawings", new Area
        {
            Children =
            [
                new Backdrop(),
                new Grid
                {
                    Place = Place.Filling(new Edges(48, 84)), Cell = new(380, 250), Align = Alignment.MiddleCenter,
                    Children =
                    [
                        Show("Line", new Exhibit(corners)),
                        Show("Line with mask", new Exhibit(mask)),
                        Show("LineGenerator", new Area
                        {
                            Children =
                            [
                                new Exhibit(new LineGenerator { Points = screen, Loop = true, LineThickness = 8, Color = Theme.Day.Green }),
                                new Exhibit(new LineGenerator { Points = [.. screen.Select(static point => point * 0.7f)], Loop = true, LineThickness = 6, IsDashed = true, DashLength = 16, GapLength = 10, Color = Theme.Day.Orange }),
                            ],
                        }),
                        Show("RectBorder, VernierCaliper", new Row
                        {
                            Align = Alignment.MiddleCenter,
                            Children =
                            [
                                new Exhibit(new Image { Color = Theme.Day.BlueSoft }, new RectBorder { borderColor = Theme.Day.Blue, borderWidth = 4, borderRadiusSwitch = new(true, false, true, false) }) { Width = 130, Height = 100 },
                                new Exhibit(new Image(), new VernierCaliper { lineWidth = 3, lineSpace = 12, lineHeight = 40, lineColor = Theme.Day.Ink }) { Width = 150, Height = 60 },
                            ],
                        }),
                        Show("TwoPoleSwitch", new Row { Align = Alignment.MiddleCenter, Children = [new SwitchShow(true), new SwitchShow(false)] }),
                        Show("TextSpacing, Gradient1, CustomFontImportor", new Column
                        {
                            Spacing = 4,
                            Children =
                            [
                                new Exhibit(new Text { Content = "Fletchwise", FontSize = 36, Weight = 800, Alignment = Alignment.MiddleCenter }, new Gradient1 { Color1 = Theme.Day.Blue, Color2 = Theme.Day.Red }) { Height = 56 },
                                new Exhibit(new Text { Content = "射箭 アーチェリー", FontSize = 24, Color = Theme.Day.Ink, Alignment = Alignment.MiddleCenter }, new TextSpacing { _textSpacing = 6 }) { Height = 40 },
                                new Exhibit(new Text { Content = "0123456789", Font = PixelFont.Make(), Color = Theme.Day.Green, Alignment = Alignment.MiddleCenter }) { Height = 56 },
                            ],
                        }),
                    ],
                },
            ],
        }, Theme.Day);
    }

    private static Card Show(string name, Element widget) => new()
    {
        Padding = 16, Spacing = 8, Children = [new Caption { Text = name, Tone = Tone.Soft }, new Area { Share = 1, Children = [widget] }],
    };

    private static GameObject Over(Popup popup) => Sheets.Make(popup.Name, new Area { Children = [new Backdrop { Path = "art/backdrop-home" }, popup] }, Theme.Day);
}
