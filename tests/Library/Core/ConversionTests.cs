using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class ConversionTests
{
    [Theory]
    [InlineData(12, typeof(string), "12")]
    [InlineData("12", typeof(int), 12)]
    [InlineData("same", typeof(string), "same")]
    public void ValuesConvertToATypeKnownAtRunTime(object value, Type type, object converted)
        => Assert.Equal(converted, value.To(type));

    [Fact]
    public void APairWithoutAConversionFailsEveryTimeItIsCalled()
    {
        var convert = Extension.ToFunc(typeof(Version), typeof(Uri));
        Assert.Same(convert, Extension.ToFunc(typeof(Version), typeof(Uri)));
        for (var i = 0; i < 2; i++)
            Assert.Equal("Lu To Convert Method Not Found: System.Version To System.Uri",
                Assert.Throws<Exception>(() => convert(new Version(1, 2))).Message);
    }

    [Fact]
    public void BytesSurviveBase64()
    {
        byte[] bytes = [0, 159, 255];
        Assert.Equal(bytes, bytes.ToBase64().FromBase64());
        Assert.Null(((byte[]?)null).ToBase64());
    }
}
