/*
 * Checks how JSON text, loosely written text included, becomes typed values through
 * Json.Serializer. Read looks up the serializer of a type and runs its DeserializeNew on a fresh
 * Cursor. Tests that need more than one read hold the cursor themselves, because it moves on as
 * values are taken from it. The private classes at the end are target types for named fields,
 * depth and elements left unread.
 */
using Lu;
using Lu.Serialization;
using Text = Lu.Stream.StringReader;

namespace Fletchwise.Library.Tests.Serialization;

public sealed class JsonReaderTests
{
    /// <summary>
    /// The runtime type of the second column picks the serializer, so one text can stand for
    /// different values: quoted null is a string in one row and, as Base64, the bytes 9E E9 65 in
    /// the next. The number row joins quotes, blanks, a thousands comma and an exponent: -1234.5
    /// times 10 is -12345.
    /// </summary>
    public static TheoryData<string, object?> Values => new()
    {
        { "[ 1 , 2 ]", new[] { 1, 2 } },
        { "(1, 2)", new[] { 1, 2 } },
        { "{1, 2}", new[] { 1, 2 } },
        { "[1, 2}", new[] { 1, 2 } },
        { "\"[1,2]\"", new[] { 1, 2 } },
        { "[]", Array.Empty<int>() },
        { """{"a" 1, "b": 2}""", new Dictionary<string, int> { ["b"] = 2 } }, // a name without a colon is dropped
        { """{"1": "a", 2: b}""", new Dictionary<int, string> { [1] = "a", [2] = "b" } },
        { """{"[1,2]": 3}""", new List<KeyValuePair<int[], int>> { new([1, 2], 3) } },
        { "\"a\\\"b\\n\\u0041\"", "a\"b\nA" },
        { "abc", "abc" },
        { "\"null\"", "null" }, // only a bare null is none
        { "\"null\"", new byte[] { 0x9E, 0xE9, 0x65 } },
        { "AQI=", new byte[] { 1, 2 } },
        { "\"TRUE\"", true },
        { "null", false },
        { "a", 'a' },
        { "\" -1,234.5E+1 \"", -12345.0 },
        { "5", DayOfWeek.Friday },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void AnyFormOfAValueIsRead(string json, object? value) => Assert.Equal(value, Read(json, value!.GetType()));

    [Theory]
    [InlineData("NULL", typeof(string))]
    [InlineData("null", typeof(int[]))]
    [InlineData("\"\"", typeof(int[]))]
    [InlineData("null", typeof(DayOfWeek?))]
    public void NothingIsRead(string json, Type type) => Assert.Null(Read(json, type));

    [Theory]
    [InlineData("1", typeof(bool), "Json Derializer Boolean: Convert Bool Fail")]
    [InlineData("\"ab\"", typeof(char), "Json Derializer Char: Json Length Not 1")]
    [InlineData("5", typeof(int[]), "Lu ReadArray Cannot Cast Object To Array")]
    [InlineData("[1]", typeof(Dictionary<int, int>), "KeyDeserializer: Value Not Exist")]
    [InlineData("12x", typeof(long), "12x")]
    [InlineData("""{"w": 1}""", typeof(Pair), "Lu ByMember Serializer Deserialize: KeyNotFoundException: w")]
    public void AWrongValueIsAnErrorThatSaysWhy(string json, Type type, string message)
        => Assert.Equal(message, Assert.ThrowsAny<Exception>(() => Read(json, type)).Message);

    [Theory]
    [InlineData("[1, 2", typeof(int[]))]
    [InlineData("[1, [2", typeof(object))]
    [InlineData("", typeof(int))]
    [InlineData("\"[1, 2\"", typeof(int[]))]
    public void ATextThatWasCutOffIsAnError(string json, Type type)
        => Assert.ThrowsAny<Exception>(() => Read(json, type));

    [Fact]
    public void DeepInputIsSkippedOrRefusedButNeverOverflowsTheStack()
    {
        // A stack overflow would end the whole test process and could not be caught. So both ways
        // through 100,000 levels are tried: object keeps the text as it is, while Nested needs a
        // further level of reading per bracket and must be refused.
        var deep = new string('[', 100_000) + new string(']', 100_000);

        Assert.Equal(deep, ((Json.Object)Read(deep, typeof(object))!).s);
        Assert.Throws<InvalidOperationException>(() => Read(deep, typeof(Nested)));
    }

    [Fact]
    public void ASlotOfAnyTypeConvertsWhenTheTypeIsKnown()
    {
        var slots = (object[])Read("""[{"x": 1, "y": 2}, "hello world", "5", null, ""]""", typeof(object[]))!;
        var objects = slots.Cast<Json.Object>().ToArray();

        Assert.Equal("""{"x": 1, "y": 2}""", objects[0].s);
        Assert.Equal(2, ((Pair)objects[0].To(typeof(Pair))!).y);
        Assert.Equal("hello world", objects[1].To(typeof(string)));
        Assert.Equal(5, objects[2].To(typeof(int)));
        Assert.Null(objects[3].To(typeof(int)));
        Assert.Equal("", objects[4].To(typeof(string)));
        // The blanks within the first slot stay and those between slots go, so a slot is written
        // back as the text it holds, not formatted anew.
        Assert.Equal("""[{"x": 1, "y": 2},"hello world","5",null,""]""", slots.ToJson());
    }

    [Fact]
    public void AnExistingRecordKeepsWhatTheTextDoesNotName()
    {
        object pair = new Pair { x = 1, y = 2 };

        Json.Serializer[typeof(Pair)].DeserializeExist!(Cursor("""{"y": 5}"""), ref pair);
        // A null text must leave the record alone; if it put null into pair, the member accesses
        // below would throw.
        Json.Serializer[typeof(Pair)].DeserializeExist!(Cursor("null"), ref pair);

        Assert.Equal((1, 5), (((Pair)pair).x, ((Pair)pair).y));
    }

    [Fact]
    public void WhatATypeLeavesUnreadIsSkipped()
    {
        // First takes only the 1 of the inner array. The rest, [2, 3] and "x", has to be passed
        // over before the 7 can land in the second place of the tuple.
        var cursor = Cursor("""[[1, [2, 3], "x"], 7]""");
        var both = (ValueTuple<First, int>)Json.Serializer[typeof((First, int))].DeserializeNew!(cursor)!;

        Assert.Equal((1, 7), (both.Item1.Value, both.Item2));
    }

    [Fact]
    public void AnElementCanBeReadAsTheEntryItHolds()
    {
        var cursor = Cursor("""[{5: "a", 6: "b"}, {"far": 90, "near": 5}, 7]""");
        var elements = Json.ReadArray(cursor)!.GetEnumerator();
        // The enumerator moves the shared cursor and the serializer reads from it, so moves and
        // reads have to alternate. Of the first element only 5: "a" is taken, and 6: "b" must be
        // passed over before the next one is read.
        object? Next(Type type) => elements.MoveNext() ? Json.Serializer[type].DeserializeNew!(cursor) : null;

        var entry = Next(typeof((IElementDeserializer, IElementDeserializer)))!;
        var (key, text) = ((IElementDeserializer, IElementDeserializer))entry;
        Assert.Equal((5, "a"), (key.DeserializeNew(typeof(int)), text.DeserializeNew(typeof(string))));
        var (name, number) = ((string, IElementDeserializer))Next(typeof((string, IElementDeserializer)))!;
        Assert.Equal(("far", 90), (name, number.DeserializeNew(typeof(int))));
        Assert.Equal(7, Next(typeof(int)));
    }

    private static object? Read(string json, Type type) => Json.Serializer[type].DeserializeNew!(Cursor(json));

    /// <summary>
    /// A new reader stands before its first character; Position = 0 puts it on that character,
    /// where reading begins.
    /// </summary>
    private static Text.FromString Cursor(string json) => new(json) { Position = 0 };

    private sealed class Pair
    {
        public int x;
        public int y;
    }

    private sealed class Nested : List<Nested>
    {
        public Nested(IEnumerable<Nested> inner) : base(inner)
        {
        }
    }

    private sealed class First : ISerializeAsArray
    {
        private First(IEnumerator<IElementDeserializer> elements)
            => Value = elements.MoveNext() ? (int)elements.Current.DeserializeNew(typeof(int))! : 0;

        public int Value { get; }

        public IEnumerable<(object? Value, Type Type)> SerializeAs() => [(Value, typeof(int))];
    }
}
