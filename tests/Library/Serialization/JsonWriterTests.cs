/*
 * Pins the exact text that ToJson produces. The tables pair a value with its expected text, in a
 * compact and an indented layout for collections and in one form for scalars. Two further tests
 * cover what a table cannot show: independence from the culture of the thread, and a value that
 * contains itself, which is also tried with ToByte.
 */
using System.Globalization;
using Lu;

namespace Fletchwise.Library.Tests.Serialization;

public sealed class JsonWriterTests
{
    private static readonly double[] Doubles = [1.5, 2, -3];

    /// <summary>
    /// The type column is needed where the value is null and has no runtime type to go by.
    /// Indented, the numbers stay on one line, while two or more records, arrays or untyped slots
    /// get a line each, with \r\n and a tab on any platform.
    /// </summary>
    public static TheoryData<object?, Type?, string, string> Layouts => new()
    {
        { Doubles, null, "[1.5,2,-3]", "[1.5, 2, -3]" },
        { new Point { x = 1, y = 2 }, null, """{"x":1,"y":2}""", """{"x": 1, "y": 2}""" },
        {
            new List<Point> { new() { x = 1, y = 2 }, new() { x = 1, y = 2 } }, null,
            """[{"x":1,"y":2},{"x":1,"y":2}]""", "[\r\n\t{\"x\": 1, \"y\": 2},\r\n\t{\"x\": 1, \"y\": 2}\r\n]"
        },
        { new List<int[]> { new[] { 1, 2 }, new[] { 3, 4 } }, null, "[[1,2],[3,4]]", "[\r\n\t[1, 2],\r\n\t[3, 4]\r\n]" },
        { new object[] { 1, "a" }, null, """[1,"a"]""", "[\r\n\t1,\r\n\t\"a\"\r\n]" },
        { new List<int[]> { new[] { 1, 2 } }, null, "[[1,2]]", "[[1, 2]]" }, // one element never breaks lines
        { new Dictionary<int, string> { [1] = "a", [2] = "b" }, null, """{"1":"a","2":"b"}""", """{"1": "a", "2": "b"}""" },
        { new Dictionary<char, int> { [','] = 1 }, null, """{",":1}""", """{",": 1}""" },
        { new Dictionary<string, int[]>(), null, "{}", "{}" },
        { (1, "a"), null, """[1,"a"]""", """[1, "a"]""" },
        { null, typeof(int[]), "null", "null" },
    };

    [Theory]
    [MemberData(nameof(Layouts))]
    public void CollectionsHaveACompactAndAnIndentedLayout(object? value, Type? type, string compact, string indented)
    {
        Assert.Equal(compact, value.ToJson(type));
        Assert.Equal(indented, value.ToJson(type, Indent: true));
    }

    /// <summary>
    /// A double keeps 15 significant digits and a float 7, and a double turns to an exponent
    /// between 1e14 and 1e15. The three bytes are Base64 for the letters null, so only the quotes
    /// tell them from a missing value.
    /// </summary>
    public static TheoryData<object, string> Scalars => new()
    {
        { 1.0 / 3, "0.333333333333333" },
        { 1f / 3, "0.3333333" },
        { 1e15, "1E+15" },
        { 1e14, "100000000000000" },
        { 123456789f, "1.234568E+08" },
        { 0.0001, "0.0001" },
        { 0.00001, "1E-05" },
        { double.NegativeInfinity, "-Infinity" },
        { long.MinValue, "-9223372036854775808" },
        { (sbyte)-5, "-5" },
        { true, "true" },
        { DayOfWeek.Friday, "5" },
        { typeof(int), "\"System.Int32\"" },
        { ',', "\",\"" },
        { new byte[] { 0x9E, 0xE9, 0x65 }, "\"null\"" },
        { "\t\"\\\v/é", "\"\\t\\\"\\\\\v/é\"" },
    };

    [Theory]
    [MemberData(nameof(Scalars))]
    public void ScalarsKeepTheirDigitsAndTheirQuotes(object value, string json) => Assert.Equal(json, value.ToJson());

    [Fact]
    public void NumbersLookTheSameInEveryLanguage()
    {
        var before = CultureInfo.CurrentCulture;
        var swedish = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        // With this separator a culture-bound writer would turn [-1.5,2] into [-1,5,2], which
        // reads as three numbers.
        swedish.NumberFormat.NumberDecimalSeparator = ",";
        swedish.NumberFormat.NegativeSign = "\u2212";
        CultureInfo.CurrentCulture = swedish;
        try
        {
            Assert.Equal("[-1.5,2]", new[] { -1.5, 2 }.ToJson());
            Assert.Equal("[-1,2]", new[] { -1, 2 }.ToJson());
        }
        finally
        {
            // The culture belongs to the thread, so without this a later test could run with the
            // altered one.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void AValueThatHoldsItselfIsAnErrorInBothFormats()
    {
        var ring = new List<object>();
        // The list is its own only element, so a writer that merely followed references would
        // never reach an end.
        ring.Add(ring);

        Assert.Throws<InvalidOperationException>(() => ring.ToJson());
        Assert.Throws<InvalidOperationException>(() => ring.ToByte(new MemoryStream()));
    }

    private sealed class Point
    {
        public int x;
        public int y;
    }
}
