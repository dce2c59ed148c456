/*
 * Fixes the binary format byte by byte, so that stored data stays readable, and checks how damaged
 * input is reported. Codecs are looked up by type in Binary.Serializer and read from the stream's
 * current position, so tests rewind before reading back. A changed expectation in the Bytes table
 * means a changed format.
 */
using Lu;
using Lu.Serialization;

namespace Fletchwise.Library.Tests.Serialization;

public sealed class BinaryTests
{
    /// <summary>
    /// Numbers and enums are written high byte first, but a char low byte first. Whatever can be
    /// null starts with 01, or is just 00 when null; the float pair has no such mark. Strings and
    /// collections follow with a count of four bytes, which for a string counts UTF-8 bytes: "é"
    /// has 2. Records then write their members in order, so Opened has one mark for itself and one
    /// for its nullable member.
    /// </summary>
    public static TheoryData<Type, object?, string> Bytes => new()
    {
        { typeof(bool), true, "01" },
        { typeof(short), (short)-2, "FF FE" },
        { typeof(uint), 258u, "00 00 01 02" },
        { typeof(long), -2L, "FF FF FF FF FF FF FF FE" },
        { typeof(float), 1f, "3F 80 00 00" },
        { typeof(double), -2.5, "C0 04 00 00 00 00 00 00" },
        { typeof(char), 'A', "41 00" },
        { typeof(DayOfWeek), DayOfWeek.Friday, "00 00 00 05" },
        { typeof(string), null, "00" },
        { typeof(string), "", "01 00 00 00 00" },
        { typeof(string), "é", "01 00 00 00 02 C3 A9" },
        { typeof(byte[]), new byte[] { 1, 2 }, "01 00 00 00 02 01 02" },
        { typeof(int?), null, "00" },
        { typeof(int?), 5, "01 00 00 00 05" },
        { typeof(DayOfWeek?), DayOfWeek.Friday, "01 00 00 00 05" },
        { typeof(List<int>), new List<int> { 7 }, "01 00 00 00 01 00 00 00 07" },
        { typeof(DayOfWeek[]), new[] { DayOfWeek.Friday }, "01 00 00 00 01 00 00 00 05" },
        {
            typeof(Dictionary<string, int>), new Dictionary<string, int> { ["a"] = 1 },
            "01 00 00 00 01 01 00 00 00 01 61 00 00 00 01"
        },
        { typeof(Record), new Record(1, "x"), "01 00 00 00 01 01 00 00 00 01 78" },
        { typeof(Opened), new Opened(DayOfWeek.Monday), "01 01 00 00 00 01" },
        { typeof(Record), null, "00" },
        { typeof((float, float)), (1f, 0.5f), "3F 80 00 00 3F 00 00 00" },
    };

    [Theory]
    [MemberData(nameof(Bytes))]
    public void EveryTypeHasItsBytesAndComesBack(Type type, object? value, string hex)
    {
        var stream = new MemoryStream();
        // The type is passed along because a null value could not tell which codec to use.
        value.ToByte(stream, type);

        Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(stream.ToArray()));
        stream.Position = 0;
        Assert.Equal(value, Binary.Serializer[type].Deserialize(stream));
    }

    /// <summary>
    /// A mark must be 00 or 01. A count must not be negative or exceed the bytes left, even for a
    /// list of ints, where five items cannot fit in four bytes.
    /// </summary>
    [Theory]
    [InlineData("02", typeof(string), "Lu Binary IsNull: Wrong Data")]
    [InlineData("", typeof(string), "Lu Binary IsNull: End Of The Stream")]
    [InlineData("", typeof(bool), "Lu Binary DeserializeNew System.Boolean: Wrong Data")]
    [InlineData("01FFFFFFFF", typeof(string), "Lu Binary: A Count Of -1")]
    [InlineData("017FFFFFFF00", typeof(byte[]), "Lu Binary: A Count Of 2147483647, And 1 Bytes Left")]
    [InlineData("010000000500000001", typeof(List<int>), "Lu Binary: A Count Of 5, And 4 Bytes Left")]
    public void DamagedBytesAreAnErrorThatSaysWhy(string hex, Type type, string message)
        => Assert.Equal(message, Assert.ThrowsAny<Exception>(() => Read(hex, type)).Message);

    /// <summary>
    /// Throws accepts exactly this exception type, so half an int must not come back padded with
    /// zeros.
    /// </summary>
    [Theory]
    [InlineData("1234", typeof(int))]
    [InlineData("", typeof(byte))]
    [InlineData("017FFFFFFF00000001", typeof(int[]))]
    public void MissingBytesAreNeverInvented(string hex, Type type) => Assert.Throws<EndOfStreamException>(() => Read(hex, type));

    [Fact]
    public void AnObjectIsMeasuredAlsoWhenItOverwritesOldBytes()
    {
        // The buffer is longer than what is written, so a size taken from the stream's length
        // would be wrong. The prefix must be 6: one mark, four count bytes and one letter.
        var stream = new MemoryStream(new byte[20]);
        Binary.Serializer[typeof(object)].Serialize("a", stream);

        // ToArray returns all 20 bytes, so the untouched rest is cut off at the position.
        Assert.Equal("00000006010000000161", Convert.ToHexString(stream.ToArray()[..(int)stream.Position]));
        stream.Position = 0;
        // The bytes carry no type, so reading gives back the raw content without its length
        // prefix.
        Assert.Equal([1, 0, 0, 0, 1, 0x61], ((Binary.Object)Binary.Serializer[typeof(object)].Deserialize(stream)!).Data);
    }

    [Fact]
    public void AnExistingRecordIsFilledOrLeftAlone()
    {
        object record = new Record(1, "x");
        var codec = Binary.Serializer[typeof(Record)];

        // A null mark leaves the existing object as it was instead of clearing it.
        codec.DeserializeExist!(new MemoryStream(Convert.FromHexString("00")), ref record);
        Assert.Equal(new Record(1, "x"), record);
        // Mark 01, then A = 2, then 00 for B: a null member does overwrite the old "x".
        codec.DeserializeExist!(new MemoryStream(Convert.FromHexString("010000000200")), ref record);
        Assert.Equal(new Record(2, null), record);
    }

    private static object? Read(string hex, Type type)
        => Binary.Serializer[type].Deserialize(new MemoryStream(Convert.FromHexString(hex)));

    private sealed record Record(int A, string? B);

    /// <summary>
    /// A nullable enum inside a record takes two marks in a row before its value.
    /// </summary>
    private sealed record Opened(DayOfWeek? On);
}
