/*
 * Checks how screens fit themselves to windows of different shapes: which kind of device is
 * assumed, how canvases and backgrounds scale, and how rectangles and sort orders are computed.
 * Most tests resize the stage's screen first and build their objects afterwards, so that the
 * components meet the final size when they start. Where a result depends on a frame, a step of
 * zero length comes before the check. Menu is the smallest view with a page, shown through the
 * view manager of the tests.
 */
using System.Numerics;
using AdaptUI;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Fitting;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Tests.Views;
using Fletchwise.Ui.Views;
using Kd.UI;
using static AdaptUI.DeviceTypeHelper;

namespace Fletchwise.Ui.Tests.Fitting;

public sealed class FittingTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The long side over the short one decides: 2000 / 1340 = 1.49 is still a tablet, while 1500 /
    /// 1000 = 1.5 is a phone.
    /// </summary>
    [Theory]
    [InlineData(2048, 1536, DeviceType.iPad)]
    [InlineData(2000, 1340, DeviceType.iPad)]
    [InlineData(1500, 1000, DeviceType.iPhone)]
    public void TheShapeOfTheScreenDecidesOnce(int width, int height, DeviceType device)
    {
        stage.Screen.Resize(width, height);
        Assert.Equal(device, DetectDeviceType());

        // Now the long side is at least four times the short one, so an unchanged answer shows
        // that the first was kept.
        stage.Screen.Resize(height, width * 3);
        Assert.Equal(device, DetectDeviceType());
    }

    [Fact]
    public void ATabletGetsItsOwnPlace()
    {
        stage.Screen.Resize(1024, 768);
        var rect = new RectTransform { SizeDelta = new(5) };
        var tablet = new RectTransformData(Vector2.Zero, Vector2.One, new(1, 2), new(3, 4));
        // The phone layout is the rectangle's own starting state, so choosing it would change
        // nothing and the check would fail. No step follows: the layout is applied while the
        // object is put together.
        _ = new GameObject("Panel", rect) { With = [new UIAdaptiveRect { iPadLayout = tablet, iPhoneLayout = new(rect) }] };
        Assert.Equal(tablet, new RectTransformData(rect));
    }

    [Theory]
    [InlineData(2844, 720, 2.222f)]
    [InlineData(1280, 960, 1.333f)]
    public void ABackgroundCoversItsCanvas(int width, int height, float scale)
    {
        stage.Screen.Resize(width, height);
        var background = new GameObject("Background", new RectTransform()) { With = [new BackgroundAdapter()] };
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new CanvasScaler { Mode = ScaleMode.None }, new Canvas()], Children = [background],
        };
        stage.Step(0);
        // The larger ratio to 1280 by 720 wins, so no edge stays bare: 2844 / 1280 = 2.222 beats
        // 720 / 720, and 960 / 720 = 1.333 beats 1280 / 1280.
        Assert.Equal(scale, background.Transform.LocalScale.X, 0.001f);
    }

    /// <summary>
    /// Only a screen wider than 16:9 is matched by height: 2400 / 1080 = 2.22 gives 1, while 1.78
    /// and 1.33 give 0.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 1)]
    [InlineData(1920, 1080, 0)]
    [InlineData(1024, 768, 0)]
    public void WideScreensGoByTheirHeight(int width, int height, float match)
    {
        stage.Screen.Resize(width, height);
        var (scaler, panel) = (new CanvasScaler(), new RectTransform());
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [scaler, new Canvas(), new CanvasAutoAdapter { safeAreaPanel = panel }],
            Children = [new GameObject("Panel", panel)],
        };
        stage.Step(0);
        Assert.Equal(match, scaler.Match);
        Assert.Equal((Vector2.Zero, Vector2.One), (panel.AnchorMin, panel.AnchorMax));
    }

    /// <summary>
    /// A page may be wider than 16:9, as 2532 / 1170 = 2.16 shows, but at 2.39 and beyond it is
    /// held to 1440 * 16 / 9 = 2560 pixels.
    /// </summary>
    [Theory]
    [InlineData(2532, 1170, 2532)] // a long phone
    [InlineData(3440, 1440, 2560)]
    [InlineData(5120, 1440, 2560)]
    public void MenusKeepTheShapeOfATelevisionOnTheWidestMonitors(int width, int height, float menuWidth)
    {
        stage.Screen.Resize(width, height);
        ViewTemplates.Add<Menu>(stage.Templates, "Prefabs/Views/Menu");
        TestManager.Instance.ShowView<Menu>();
        stage.Step(0);

        var page = stage.Find("TestManager/0/Menu/Sheet/Page") ?? throw new InvalidOperationException("There is no page.");
        Assert.Equal(menuWidth, PixelsAcross(page), 0.5f);
        // The backdrop is a child of the narrowed page and still has to reach both edges of the
        // window.
        Assert.Equal(width, PixelsAcross(page.NeedChild("Backdrop")), 0.5f);

        // Displays of a game take all of it, in the same size.
        var display = Sheets.Make("Display", new Space(), Theme.Night).NeedChild("Sheet");
        stage.Step(0);
        Assert.Equal(width, PixelsAcross(display), 0.5f);
        Assert.Equal(page.Transform.Scale.X, display.Transform.Scale.X, 0.001f);

        // Width is in units of the canvas, so the scale in the scene turns it into pixels.
        static float PixelsAcross(GameObject part) => part.Need<RectTransform>().Width * part.Transform.Scale.X;
    }

    [Fact]
    public void ARectangleGrowsAboutItsPivot()
    {
        var rect = new RectTransform { Pivot = Vector2.Zero, SizeDelta = new(100), AnchoredPosition = new(10) };
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new CanvasScaler(), new Canvas()], Children = [new GameObject("Panel", rect)],
        };
        stage.Screen.Resize(2560, 1440);

        RectTransformUtils.SetRectTransformSize(rect, new(140, 60));
        Assert.Equal((new Vector2(140, 60), new Vector2(10)), (rect.Size, rect.AnchoredPosition));
        // The canvas is drawn at twice its size here, so the far corner of 140 by 60 units lies
        // 280 by 120 pixels from the pivot.
        Assert.Equal(rect.Position + new Vector3(280, 120, 0), RectTransformUtils.GetPositionByPivot(rect, Vector2.One));
        // X and Y are halved by the same scale; Z passes through unchanged.
        Assert.Equal(new Vector3(1, 2, 3), RectTransformUtils.ScreenV3ToCanvasV3(new Vector3(2, 4, 3), rect));
    }

    [Fact]
    public void AScreenIsOrderedAboveAnotherOfTheSameCanvas()
    {
        var (below, above) = (new GameObject("Below", new RectTransform()), new GameObject("Above", new RectTransform()));
        _ = new GameObject("Canvas", new RectTransform()) { With = [new Canvas { SortOrder = 3 }], Children = [above, below] };
        CanvasUtils.PlusSortOrder(below, above, 1);
        CanvasUtils.PlusSortOrder(above, below, 1);
        // The second object is placed above the first: "Above" gets 3 + 1 = 4 from the canvas
        // around both, then "Below" gets 4 + 1 = 5. Each ends with a canvas of its own.
        Assert.Equal((4, 5), (above.Need<Canvas>().SortOrder, below.Need<Canvas>().SortOrder));
    }

    private sealed class Menu : ViewBase
    {
        protected override Element Build() => new Page { Key = "page", Back = static () => { }, Content = new Space() };
    }
}
