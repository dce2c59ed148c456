/*
 * Checks where layout groups put their items and which sizes they hand out. Each test has Group
 * build a canvas holding a group of 300 by 200, triggers the layout by Rebuild or by a step of the
 * stage, and compares Corners or the sizes with numbers worked out by hand. The objects are not
 * handed to the stage, yet its steps reach them, so the stage has to exist first. xUnit makes a
 * new instance for each test, and so a new stage.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Canvases;

public sealed class LayoutTests : IDisposable
{
    private const float Frame = 1f / 60;

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ADestroyedItemLeavesItsPlaceInTheSameCall()
    {
        var (first, second) = (Item("First", 100, 40), Item("Second", 100, 60));
        var column = Group(new VerticalLayout { Spacing = 10, Padding = new Edges(5, 7, 0, 20) }, first, second);

        column.Rebuild();
        // The first item starts at the padding, 5 from the left and 20 from the top. The second
        // follows at 20 + 40 + 10 = 70.
        Assert.Equal([new Vector2(5, 20), new Vector2(5, 70)], Corners(first, second));

        first.Destroy();
        column.Rebuild();
        Assert.Equal([new Vector2(5, 20)], Corners(second));
    }

    [Theory]
    [InlineData(Alignment.UpperLeft, 0, 0)]
    [InlineData(Alignment.MiddleCenter, 65, 80)]
    [InlineData(Alignment.LowerRight, 130, 160)]
    public void ARowStandsWhereItsAlignmentSays(Alignment alignment, float x, float y)
    {
        // The row is 100 + 10 + 60 = 170 wide and 40 high, which leaves 130 by 160 of the group.
        // The middle takes half of that, 65 and 80, and the lower right takes it all.
        var (first, second) = (Item("First", 100, 40), Item("Second", 60, 40));
        Group(new HorizontalLayout { Spacing = 10, ChildAlignment = alignment }, first, second).Rebuild();
        Assert.Equal([new Vector2(x, y), new Vector2(x + 110, y)], Corners(first, second));
    }

    [Fact]
    public void ControlledItemsShareTheRoomThatIsLeft()
    {
        var (first, second) = (Item("First", 1, 1), Item("Second", 1, 1));
        first.Add(new LayoutElement { PreferredWidth = 50, PreferredHeight = 30 });
        second.Add(new LayoutElement { PreferredWidth = 50, FlexibleWidth = 1 });
        Group(new HorizontalLayout { ControlChildWidth = true, ControlChildHeight = true, ChildForceExpandHeight = true },
            first, second).Rebuild();

        // Both prefer 50 of the 300. The 200 left over go to the second, which alone has a
        // flexible width.
        Assert.Equal(new Vector2(50, 200), first.Need<RectTransform>().Size);
        Assert.Equal(new Vector2(250, 200), second.Need<RectTransform>().Size);
    }

    [Fact]
    public void AGridFillsRowByRowAndItsFrameFollows()
    {
        var items = Enumerable.Range(0, 5).Select(i => Item($"{i}", 1, 1)).ToArray();
        var grid = Group(new GridLayout { CellSize = new(90, 50), Spacing = new(10, 5) }, items);
        grid.GameObject.Add(new FitToContent { Height = FitMode.Preferred });
        grid.Rebuild();

        // Three cells need 3 * 90 + 2 * 10 = 290 of the 300, a fourth would need 390. Two rows
        // make the height 2 * 50 + 5 = 105.
        Assert.Equal([new(0, 0), new(100, 0), new(200, 0), new(0, 55), new(100, 55)], Corners(items));
        Assert.Equal(105, grid.Rect.Height);

        grid.SharesWidth = true;
        grid.Rebuild();
        // Shared out, a cell is (300 - 20) / 3 = 93.33 wide, so columns begin 103.33 apart.
        Assert.Equal([new(0, 0), new(103.33f, 0), new(206.67f, 0), new(0, 55), new(103.33f, 55)], Corners(items));
    }

    [Fact]
    public void WhatIsMovedByHandStaysUntilTheLayoutHasAReason()
    {
        var (first, second) = (Item("First", 100, 40), Item("Second", 100, 40));
        var column = Group(new VerticalLayout(), first, second);
        stage.Step(Frame);

        second.Need<RectTransform>().AnchoredPosition += new Vector2(30, 0);
        stage.Step(Frame);
        Assert.Equal([new Vector2(30, 40)], Corners(second));

        // Switching an item off is a reason: the column closes the gap of 40 and also takes back
        // the 30 moved by hand.
        first.IsSwitchedOn = false;
        stage.Step(Frame);
        Assert.Equal([new Vector2(0, 0)], Corners(second));
        Assert.Equal(40, column.Wants(Axis.Upright).Preferred);
    }

    private static GameObject Item(string name, float width, float height)
        => new(name, new RectTransform { SizeDelta = new(width, height) });

    private static T Group<T>(T layout, params GameObject[] items) where T : LayoutGroup
    {
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children =
            [
                new GameObject("Group", new RectTransform { SizeDelta = new(300, 200) }) { With = [layout], Children = items },
            ],
        };
        return layout;
    }

    /// <summary>The upper left corners, from the one of the group, downwards.</summary>
    private static Vector2[] Corners(params GameObject[] items) => [.. items.Select(item =>
    {
        var (rect, group) = (item.Need<RectTransform>(), (RectTransform)item.Transform.Parent!);
        var bounds = rect.BoundsIn(group);
        // Heights grow upwards, so y is turned round here. Rounding to two places lets thirds be
        // compared exactly.
        return new Vector2(MathF.Round(bounds.Min.X - group.Rect.X, 2), MathF.Round(group.Rect.Max.Y - bounds.Max.Y, 2));
    })];
}
