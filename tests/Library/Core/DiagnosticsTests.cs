using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class DiagnosticsTests
{
    [Fact]
    public void ALineNamesThePlaceItWasWrittenAt()
    {
        var before = Log.Func;
        var lines = new List<string>();
        Log.Func = lines.Add;
        try
        {
            global::Lu.Lu.Log("x", @"C:\game\F.cs", 42);
            global::Lu.Lu.Log("here");
        }
        finally
        {
            Log.Func = before;
        }
        Assert.Contains("x    ——F.cs 42", lines);
        Assert.Contains(lines, line => line.StartsWith("here    ——DiagnosticsTests.cs "));
    }

    [Theory]
    [InlineData("1970-01-01T00:00:00", 0)]
    [InlineData("1970-01-01T00:00:01.5", 1500)]
    [InlineData("1969-12-31T23:59:59.9995", 0)]
    public void StampsCountMillisecondsTowardsZero(string time, long milliseconds)
        => Assert.Equal(milliseconds, global::Lu.Lu.ToTimestampMilliseconds(DateTime.Parse(time)));
}
