using Lu;
using static Lu.Extension;

namespace Fletchwise.Library.Tests.Core;

public sealed class ExtensionTests
{
    [Theory]
    [InlineData(-2, new[] { 0, -1 }, 0)]
    [InlineData(2, new int[0], 2)]
    [InlineData(2, new[] { 5, 4, 3 }, 5)]
    [InlineData(5, new[] { 0, 2, 4 }, 0, 2)]
    [InlineData(0, new[] { 5, 3, 1 }, 5, -2)]
    [InlineData(5, new int[0], 0, -1)]
    [InlineData(int.MaxValue, new[] { int.MaxValue - 2 }, int.MaxValue - 2, 5)]
    public void RangesStopBeforeTheirEnd(int end, int[] values, int start, int? step = null)
        => Assert.Equal(values, step is { } by ? Range(start, end, by) : Range(start, end));

    [Fact]
    public void ARangeWithoutAStepFailsWhenItIsRead()
    {
        var range = Range(0, 5, 0);
        Assert.Equal("Lu Range, Step Cannot Be Zero", Assert.Throws<Exception>(() => range.First()).Message);
    }

    [Theory]
    [InlineData(2, -1, "cdef")]
    [InlineData(1, 99, "bcdef")]
    [InlineData(6, -1, "")]
    [InlineData(2, 1, null)]
    public void PartsOfATextHaveToBeInOrder(int from, int to, string? part)
    {
        if (part is null) Assert.Throws<ArgumentOutOfRangeException>(() => "abcdef".Sub(from, to));
        else Assert.Equal(part, "abcdef".Sub(from, to));
    }

    [Theory]
    [InlineData(1, 3, new[] { 2, 3 })]
    [InlineData(1, -1, new[] { 2, 3, 4 })]
    [InlineData(2, 1, new int[0])]
    [InlineData(0, -2, new int[0])]
    public void PartsOfASequenceMayBeEmpty(int from, int to, int[] part)
        => Assert.Equal(part, new[] { 1, 2, 3, 4 }.Sub(from, to));

    [Fact]
    public void AStreamIsReadToTheCountAndFilledWithZeros()
    {
        Assert.Equal([1, 2, 3, 4], new Drop([1, 2, 3, 4, 5]).Read(4));
        Assert.Equal([1, 2, 0, 0], new Drop([1, 2]).Read(4));
    }

    [Fact]
    public void TypesAreFoundByFullOrSimpleNameOnly()
    {
        Assert.Equal(typeof(SortedList<>), "Lu.SortedList`1".ToType());
        Assert.Equal(typeof(ExtensionTests), nameof(ExtensionTests).ToType());
        Assert.Equal(typeof(List<int[]>), typeof(List<int[]>).FullName!.ToType());
        foreach (var name in new[]
        {
            "", "Nothing.Such", "System.Int32, System.Runtime", "System.Action`1[[X, Y]]", "System.Nullable`1[[System.String]]",
            "System.Action`1[[Microsoft.VisualBasic.Collection, Microsoft.VisualBasic.Core]]", // on the disk, but not loaded
        })
            Assert.Null(name.ToType());
    }

    /// <summary>Hands out one byte at a time, as a slow connection does.</summary>
    private sealed class Drop(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(1, buffer.Length)]);
    }
}
