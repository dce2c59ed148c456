/*
 * Checks that a long list in a scroll keeps row objects only for the items near the window and
 * reuses them as it moves. Scroll shifts the list's parent and lets a moment pass; Rows then reads
 * the list's children afresh, in their order.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Staging;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Tests.Widgets;

namespace Fletchwise.Ui.Tests.Elements;

public sealed class LongListTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly LongList<int, NumberRow> list = new() { Row = static () => new(), RowUnits = 100, Columns = 2 };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void HasRowsOnlyForWhatCanBeSeen()
    {
        list.Items = [.. Enumerable.Range(0, 301)];
        stage.Page(new Scroll { Children = [list] });
        var rows = Rows;
        // Two items share a line of 100 units, so a window of 720 needs at least eight lines, or
        // 16 rows; 24 allows a few to spare.
        Assert.InRange(rows.Length, 16, 24);
        Assert.Equal(Enumerable.Range(0, rows.Length), rows.Select(row => row.Number));

        stage.Advance(0.5f);
        Assert.Equal(0, Garbage.Of(() => stage.Advance(0.5f)));

        // Its row goes with whoever is still seen.
        var sixth = rows[5];
        Scroll(300);
        // The line with 0 and 1 is gone, yet the object that showed 5 still does.
        Assert.Equal((5, 2), (sixth.Number, Rows[0].Number));

        Scroll(100_000);
        Assert.Equal(300, Rows[^1].Number);
        Assert.InRange(Rows.Length, 16, 24);
        Scroll(0);
        Assert.Equal(Enumerable.Range(0, Rows.Length), Rows.Select(row => row.Number));

        list.Items = [7];
        // Shorter items take effect at once, before any frame.
        Assert.Equal([7], Rows.Select(row => row.Number));
        stage.Advance(0.1f);
        Assert.Equal([7], Rows.Select(row => row.Number));
    }

    private NumberRow[] Rows => [.. list.Transform.Children.Select(child => child.GameObject.Need<NumberRow>())];

    private void Scroll(float units)
    {
        var content = (RectTransform)list.Transform.Parent!;
        // Stops at the end of the content, as the assignment itself would go past it.
        content.AnchoredPosition = new(0, MathF.Min(units, content.Height - 720));
        stage.Advance(0.1f);
    }

    private sealed class NumberRow : Element, IListRow<int>
    {
        public int Number { get; private set; }

        public void Show(int item) => Number = item;

        protected override void Compose(Surround surround) { }
    }
}
