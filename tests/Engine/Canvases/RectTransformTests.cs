/*
 * Checks how rectangles get their size and place from anchors, and how a canvas scales with the
 * window. The first tests use a plain parent without a canvas, the later ones resize the stage's
 * screen and read the results without a step in between, so sizes have to be up to date at once.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Canvases;

public sealed class RectTransformTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AnchorsStretchAndMarginsFollow()
    {
        var parent = new RectTransform { SizeDelta = new(400, 300) };
        var child = new RectTransform
        {
            AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = new(-20, -10), AnchoredPosition = new(5, 0),
        };
        _ = new GameObject("Parent", parent) { Children = [new GameObject("Child", child)] };

        Assert.Equal(new Vector2(380, 290), child.Size);
        // Stretched, the child is 400 - 20 = 380 wide, with 10 free on each side. Moving it by 5
        // makes that 15 and 5. OffsetMax counts from the upper right anchor, so margins inside are
        // negative there.
        var bounds = child.BoundsIn(parent);
        Assert.Equal((15f, 5f), (bounds.Min.X - parent.Rect.Min.X, parent.Rect.Max.X - bounds.Max.X));
        Assert.Equal((5f, 5f), (bounds.Min.Y - parent.Rect.Min.Y, parent.Rect.Max.Y - bounds.Max.Y));
        Assert.Equal((new Vector2(15, 5), new Vector2(-5, -5)), (child.OffsetMin, child.OffsetMax));
    }

    [Fact]
    public void NewAnchorsLeaveTheNumbersAndMoveTheRectangle()
    {
        var child = new RectTransform { AnchoredPosition = new(10, 20), SizeDelta = new(50, 50) };
        _ = new GameObject("Parent", new RectTransform { SizeDelta = new(400, 300) })
        {
            Children = [new GameObject("Child", child)],
        };
        Assert.Equal(new Vector3(10, 20, 0), child.Position);

        child.AnchorMin = child.AnchorMax = Vector2.Zero;
        Assert.Equal((new Vector2(10, 20), new Vector2(50, 50)), (child.AnchoredPosition, child.SizeDelta));
        // The anchor moved from the middle to the lower left corner at (-200, -150), and 10 and 20
        // are added to that.
        Assert.Equal(new Vector3(-190, -130, 0), child.Position);

        // The middle lies (200, 150) from that corner. The depth of 3 does not enter the anchored
        // position.
        child.LocalPosition = new Vector3(0, 0, 3);
        Assert.Equal(new Vector2(200, 150), child.AnchoredPosition);
    }

    [Theory]
    [InlineData(ScaleMode.Match, 1, 2400, 1080, 1600, 720)]
    [InlineData(ScaleMode.Match, 0, 2400, 1080, 1280, 576)]
    [InlineData(ScaleMode.Expand, 0, 2400, 1080, 1600, 720)]
    [InlineData(ScaleMode.Expand, 0, 1024, 768, 1280, 960)]
    [InlineData(ScaleMode.None, 0, 1024, 768, 1024, 768)]
    public void ACanvasFollowsTheWindow(ScaleMode mode, float match, int width, int height, float canvasWidth, float canvasHeight)
    {
        // The scaler is given no size of reference, and the numbers rest on 1280 by 720. Matching
        // the height scales by 1080 / 720 = 1.5, so the width is 2400 / 1.5 = 1600. Matching the
        // width scales by 1.875. Expand takes the smaller scale: for 1024 by 768 that is 0.8, not
        // 1.07.
        var canvas = new GameObject("Canvas", new RectTransform())
        {
            With = [new CanvasScaler { Mode = mode, Match = match }, new Canvas()],
        };
        stage.Screen.Resize(width, height);

        var rect = canvas.Need<RectTransform>();
        Assert.Equal(canvasWidth, rect.SizeDelta.X, 0.01f);
        Assert.Equal(canvasHeight, rect.SizeDelta.Y, 0.01f);
        Assert.Equal(width / canvasWidth, canvas.Need<Canvas>().ScaleFactor, 0.0001f);
    }

    [Fact]
    public void OnAnOverlayCanvasTheWorldIsPixels()
    {
        stage.Screen.Resize(2400, 1080);
        var pointer = new RectTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, AnchoredPosition = new(800, 360) };
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new CanvasScaler { Mode = ScaleMode.Match, Match = 1 }, new Canvas()],
            Children = [new GameObject("Pointer", pointer)],
        };

        Assert.True(Vector3.Distance(new Vector3(1200, 540, 0), pointer.Position) < 0.01f);
        // The scale is 1.5, so half of the width of 100 covers 75 pixels and the right edge lies
        // at 1275.
        Assert.True(pointer.Contains(new Vector2(1260, 540)));
        Assert.False(pointer.Contains(new Vector2(1280, 540)));
    }
}
