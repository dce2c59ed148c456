/*
 * Checks that pixels survive the way through PNG in their order, that decoding limits a picture's
 * size, and how shares become bytes.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class TextureTests
{
    [Fact]
    public void RowZeroLiesAtTheBottomAlsoInAFile()
    {
        var texture = new Texture(2, 2, ["#FF0000", "#00FF00", "#0000FF", new Tint(255, 255, 255, 128)]);
        Assert.Equal(new Color(1, 0, 0), texture[0, 0]);

        var read = Texture.Decode(texture.ToPng());
        Assert.Equal(texture.Pixels.ToArray(), read?.Pixels.ToArray());
        Assert.Null(Texture.Decode([1, 2, 3]));
    }

    /// <summary>
    /// The longer side is brought down to 512: 4096 x 100 shrinks by 8, and 12.5 becomes 12. A side
    /// never falls below 1. At 4097 Decode gives null, which the test reads as 0 x 0.
    /// </summary>
    [Theory]
    [InlineData(60, 40, 60, 40)]
    [InlineData(4096, 100, 512, 12)]
    [InlineData(1, 2000, 1, 512)]
    [InlineData(4097, 1, 0, 0)] // measured, and not unfolded
    public void APictureFromElsewhereIsNeverLargerThanItsUse(int width, int height, int shownWidth, int shownHeight)
    {
        var read = Texture.Decode(new Texture(width, height).ToPng(), mostPixels: 512);
        Assert.Equal((shownWidth, shownHeight), (read?.Width ?? 0, read?.Height ?? 0));
    }

    [Theory]
    [InlineData(-0.2f, 0)]
    [InlineData(0.5f / 255, 0)] // halves go to the even byte
    [InlineData(1.5f / 255, 2)]
    [InlineData(1.7f, 255)]
    public void ChannelsAreStoredInBytes(float share, int expected) => Assert.Equal(expected, Tint.ToByte(share));
}
