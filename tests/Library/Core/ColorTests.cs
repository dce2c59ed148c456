using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class ColorTests
{
    [Fact]
    public void ChannelsAreClampedAndAMissingNumberStays()
    {
        var color = new Color(2, -1, 0.5f, float.NaN);
        Assert.Equal([1, 0, 0.5f, float.NaN], color);
        Assert.Equal(color, new Color(2, -1, 0.5f, float.NaN));
        Assert.Throws<IndexOutOfRangeException>(() => color[4]);
        Assert.Equal(default, Color.Zero);
    }

    [Fact]
    public void RedDecidesTheOrderFirst()
    {
        Color[] ascending = [new(float.NaN, 1, 1, 1), Color.Zero, Color.Black, Color.Blue, Color.Green, Color.Red, Color.White];
        Assert.Equal(ascending, ascending.Reverse().Order());
    }

    [Fact]
    public void HashesAreTheSameInEveryProcess()
        => Assert.Equal([15699857, 1081053073, -521171055, -789606511],
            new[] { Color.Zero, Color.Black, Color.White, Color.Red }.Select(color => color.GetHashCode()));

    [Fact]
    public void TheTextIsTheArrayOfTheChannels()
    {
        Assert.Equal("[1, 0, 0, 1]", Color.Red.ToString());
        var stream = new MemoryStream();
        Extension.ToByte(Color.Red, stream);
        stream.Position = 0;
        Assert.Equal(Color.Red, Extension.FromByte<Color>(stream));
    }
}
