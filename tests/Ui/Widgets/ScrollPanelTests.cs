/*
 * Checks a row of items that snaps to the middle and can run round without an end. NewPanel builds
 * the canvas, the scroll view and the panel, and notes each choice the panel tells in a list that
 * the tests compare as a whole. Items are added once the panel is on its canvas; choices and
 * snapping then need the stage to advance. Places are the items' local x, which change when an
 * item is moved to the other end of the row.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Kd;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class ScrollPanelTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<int> chosen = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ItemsStandSideBySideAndCloseGaps()
    {
        var panel = NewPanel(items: 4);
        // Items are 200 wide with a spacing of 20, so each stands 220 after the one before.
        Assert.Equal([0, 220, 440, 660], PlacesOf(panel));

        panel.RemoveItem(panel.itemList[1]);
        Assert.Equal([0, 220, 440], PlacesOf(panel));

        panel.SelectItemByStartIndex();
        panel.RemoveItem(panel.itemList[0]);
        // Removing the chosen item leaves none chosen, and that is not told: the list still holds
        // just the first choice.
        Assert.Equal(-1, panel.currentItemIndex);
        Assert.Equal([0], chosen);
    }

    [Fact]
    public void SteppingWrapsAtBothEndsAndTellsEachChoiceOnce()
    {
        var panel = NewPanel(items: 3);
        stage.Advance(0.1f);
        // From item 0, a step of -1 wraps to 2 and +1 wraps back to 0. A step of 0 tells nothing,
        // and the last goes to 1. The leading 0 in the expected list is the choice made at the
        // start.
        foreach (var direction in (int[])[-1, 1, 0, 1])
        {
            panel.MoveNextToCenter(direction);
            stage.Advance(2);
        }

        Assert.Equal([0, 2, 0, 1], chosen);
        Assert.Equal(0, FromMiddle(panel, 1), 0.01f);
        Assert.False(panel.snapping);
    }

    [Fact]
    public void ARowThatIsDraggedNeverEndsAndComesToRestOnAnItem()
    {
        var panel = NewPanel(items: 5);
        stage.Advance(0.1f);
        // The last item has been moved to the left of the first, so that something is there when
        // the row is pulled to the right.
        Assert.Equal([0, 220, 440, 660, -220], PlacesOf(panel));
        stage.Input.Move(new(900, 360));
        stage.Input.Press();
        // Moves 20 pixels in each frame, 540 in all, so that the row passes through every stage
        // and not just from start to end.
        for (var x = 900; x >= 360; x -= 20)
        {
            stage.Input.Move(new(x, 360));
            stage.Step(1f / 60);
        }

        // The last left on the left, and came back on the right.
        Assert.Equal([0, 220, 440, 660, 880], PlacesOf(panel));
        stage.Input.Release();
        stage.Advance(2);

        // 540 is nearly two and a half steps of 220, so item 2 comes to rest in the middle. Item
        // 1, which was passed, is not told.
        Assert.Equal([0, 2], chosen);
        Assert.Equal(0, FromMiddle(panel, 2), 0.01f);
    }

    [Fact]
    public void ChildrenBecomeItemsAndTemplatesStayHidden()
    {
        var template = new GameObject("Template", new RectTransform());
        var panel = NewPanel(items: 0, ScrollPanel.InitType.Statics, template, new GameObject("Item", new RectTransform()));
        stage.Advance(0.1f);

        Assert.Equal(["Item"], panel.itemList.Select(static item => item.GameObject.Name));
        Assert.False(template.IsActive);
    }

    private static float[] PlacesOf(ScrollPanel panel) => [.. panel.itemList.Select(static item => item.LocalPosition.X)];

    /// <summary>
    /// Zero when the item stands in the middle of the panel, whatever the scroll view has done to
    /// the content.
    /// </summary>
    private static float FromMiddle(ScrollPanel panel, int index) => panel.Transform.ToLocal(panel.itemList[index].Position).X;

    /// <summary>
    /// The first of the children is also registered as a template, so a caller has to pass the
    /// template before the items.
    /// </summary>
    private ScrollPanel NewPanel(int items, ScrollPanel.InitType initType = ScrollPanel.InitType.Dynamic,
        params GameObject[] children)
    {
        var content = new RectTransform();
        var panel = new ScrollPanel { initType = initType, spacing = 20, templates = [.. children.Take(1)] };
        // Subscribed before the panel gets onto its canvas, so that the first choice is noted as
        // well.
        panel.onItemChange += (_, index) => chosen.Add(index);
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children =
            [
                new GameObject("Panel", new RectTransform { SizeDelta = new(600, 300) })
                {
                    With = [new Box(), new ScrollView { Content = content, IsHorizontal = true, IsVertical = false }, panel],
                    Children = [new GameObject("Content", content) { Children = children }],
                },
            ],
        };

        for (var i = 0; i < items; i++)
        {
            var item = new RectTransform { SizeDelta = new Vector2(200) };
            _ = new GameObject($"{i}", item);
            panel.AddItem(item);
        }

        return panel;
    }
}
