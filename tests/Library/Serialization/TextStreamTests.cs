/*
 * Checks that text readers record what they pass and that a text writer can tell its content at
 * any point.
 */
using Lu.Stream;
using Text = Lu.Stream.StringReader;

namespace Fletchwise.Library.Tests.Serialization;

public sealed class TextStreamTests
{
    public static TheoryData<IStringReader> Readers => [new Text.FromString("abc"), new Text.FromEnumerator("abc")];

    [Theory]
    [MemberData(nameof(Readers))]
    public void ARecordingHoldsWhatTheCursorPassed(IStringReader reader)
    {
        Assert.True(reader.MoveNext());
        reader.Record();
        Assert.Equal("", reader.Recorded);
        // Recording again at the same place changes nothing. Two moves on, the cursor is at c and
        // the recording is "ab", without the character under the cursor.
        reader.Record();
        Assert.True(reader.MoveNext() && reader.MoveNext());
        Assert.Equal('c', reader.Current);
        Assert.Equal("ab", reader.Recorded);
        Assert.False(reader.MoveNext());
        Assert.ThrowsAny<Exception>(() => reader.Current);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWriterAnswersAllItWasGivenSoFar(bool overBytes)
    {
        // Both backings must agree, even though é and the bow take several bytes in UTF-8, and
        // asking for Value must not disturb later writes.
        var writer = new Lu.Stream.StringWriter.ToStream(overBytes ? new StreamWriter(new MemoryStream()) : null);
        Assert.Equal("", writer.Value);
        writer.Write("aé");
        writer.Write('c');
        Assert.Equal("aéc", writer.Value);
        writer.Write("🏹");
        Assert.Equal("aéc🏹", writer.Value);
    }
}
