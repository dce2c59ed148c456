/*
 * Enqueues values out of order and checks that they leave by arrival, while SortedList and the
 * indexer give the values still queued by rank, NaN first.
 */
using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class SortedQueueTests
{
    [Fact]
    public void ValuesLeaveInOrderOfArrivalAndAreReadByRank()
    {
        var queue = new SortedQueue<double>();
        foreach (var value in new[] { 5, double.NaN, 2, 2, 7 }) queue.Enqueue(value);

        Assert.Equal([double.NaN, 2, 2, 5, 7], queue.SortedList);
        Assert.Equal(5, queue.Dequeue());
        Assert.Equal(double.NaN, queue.Dequeue());
        Assert.Equal(2, queue.Dequeue());
        Assert.Equal([2, 7], queue.SortedList);
        Assert.Equal(7, queue[queue.Count / 2]);
    }

    [Fact]
    public void AListPutBackInOrderStaysInOrder()
    {
        var list = new SortedList<int> { 3, 1 };
        // The list holds 1, 3 here, so index 0 replaces the 1 and the 3 survives.
        list[0] = 9;
        list.Sort();
        list.Add(5);
        Assert.Equal([3, 5, 9], list);
    }
}
