using Lu;
using Search = Lu.Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class SearchTests
{
    [Theory]
    [InlineData(new[] { 1, 3, 5 }, 3, 1)]
    [InlineData(new[] { 1, 3, 5 }, 4, 2)]
    [InlineData(new[] { 1, 3, 5 }, 0, 0)]
    [InlineData(new[] { 1, 3, 5 }, 6, 3)]
    [InlineData(new[] { 2, 2, 2 }, 2, 1)]
    [InlineData(new int[0], 2, 0)]
    public void BinarySearchAnswersThePlaceOrTheGap(int[] sorted, int item, int place)
        => Assert.Equal(place, Search.BinarySearch(sorted, item));

    [Theory]
    [InlineData(new[] { 3f, 7, 7, 1 }, 1, 3)]
    [InlineData(new[] { 3f, 1, 1 }, 0, 1)]
    [InlineData(new[] { float.NaN, 1 }, 1, 0)]
    [InlineData(new[] { 1, float.NaN }, 0, 1)]
    [InlineData(new float[0], 0, 0)]
    public void ExtremesKeepTheEarliestAndPutNaNLowest(float[] values, int max, int min)
    {
        Assert.Equal(max, Search.MaxIndex(values));
        Assert.Equal(max, Search.MaxIndex((IReadOnlyList<float>)values));
        Assert.Equal(min, Search.MinIndex(values));
        Assert.Equal(values.ElementAtOrDefault(max), Search.Max(values));
    }

    [Fact]
    public void SmallNumbersAreOrderedThoughTheyCompareByDifference()
    {
        Assert.Equal(1, Search.MaxIndex(new byte[] { 3, 9 }));
        Assert.Equal([-300, 2, 7], new SortedList<short> { 7, -300, 2 });
    }

    [Fact]
    public void AComparisonOfTheCallerMovesOnlyOnExactlyOne()
    {
        int[] values = [1, 5, 3];
        Assert.Equal(5, Search.Max(values, (a, b) => a.CompareTo(b)));
        Assert.Equal(1, Search.Max(values, (a, b) => 2 * a.CompareTo(b)));
        Assert.Equal(7, Search.Min([7], (_, _) => throw new InvalidOperationException()));
    }

    [Fact]
    public void KeysChooseOneOrAllThatShareTheExtreme()
    {
        string[] words = ["bb", "a", "c"];
        Assert.Equal(("a", 1), Search.Min(words, word => word.Length));
        Assert.Equal(["a", "c"], Search.MinMulti(words, word => word.Length));
        Assert.Equal(["bb"], Search.MaxMulti(words, word => word.Length));
        Assert.Empty(Search.MaxMulti(Array.Empty<string>(), word => word.Length));
    }

    [Theory]
    [InlineData(new[] { 1, 9, 3, 7 }, 2, new[] { 7, 9 }, new[] { 1, 3 })]
    [InlineData(new[] { 4, 4, 4, 9 }, 2, new[] { 4, 9 }, new[] { 4, 4 })]
    [InlineData(new[] { 3, 8, 5 }, 0, new[] { 8 }, new[] { 3 })]
    [InlineData(new[] { 5, 1, 2 }, 3, new[] { 1, 2, 5 }, new[] { 1, 2, 5 })]
    [InlineData(new int[0], 2, new int[0], new int[0])]
    public void TheTopOfASequenceComesInAscendingOrder(int[] values, int count, int[] largest, int[] smallest)
    {
        Assert.Equal(largest, Search.Max(values, count));
        Assert.Equal(smallest, Search.Min(values, count));
    }
}
