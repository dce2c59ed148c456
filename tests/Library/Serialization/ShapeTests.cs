/*
 * Checks which shape a type is stored in, be it a sequence, a record, a dictionary or a single
 * value, and that values survive the way out and back. ToJson shows the shape chosen. Restored
 * then sends the value through both JSON and the binary format and hands back the two results for
 * comparison. The private types below each make a different claim to a shape, by marks, by a base
 * class or by one of the ISerializeAs interfaces.
 */
using Fractions;
using Lu;
using Lu.Serialization;
using Serialize = Lu.Serialize;
using Text = Lu.Stream.StringReader;

namespace Fletchwise.Library.Tests.Serialization;

public sealed class ShapeTests
{
    /// <summary>
    /// One marked field of its own turns NamedList into a record, and its elements 1 and 2 are not
    /// stored. Meters, a struct with a single field, is stored as that field alone, also as a value
    /// in a dictionary. Marked stores only Data, since Other has no mark.
    /// </summary>
    public static TheoryData<object, string> Shapes => new()
    {
        { new PlainList([1, 2]), "[1,2]" },
        { new NamedList([1, 2]) { Name = "a" }, """{"Name":"a"}""" },
        { new ListOfNamed([1, 2]) { Name = "a" }, "[1,2]" }, // the sequence is nearer than the marks of the base
        { new Derived { x = 1, BaseX = 2, y = 3 }, """{"x":2,"Derived.x":1,"y":3}""" },
        { new Marked { Data = 1, Other = 2 }, """{"Data":1}""" },
        { new Meters { Value = 1.5 }, "1.5" },
        { new Celsius(20), "\"20\"" },
        { new Fraction(1, 3), "\"1/3\"" },
        { new Spread(3, 4), "[3,4]" },
        { new Phone(3, "a"), """{"3":"a"}""" },
        { new Dictionary<string, Meters> { ["far"] = new() { Value = 90 } }, """{"far":90}""" },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void ATypeIsStoredInTheShapeWithTheStrongestClaim(object value, string json)
    {
        Assert.Equal(json, value.ToJson());
        // These types define no equality of their own, so a restored value is compared by the JSON
        // it gives in turn.
        Assert.All(Restored(value), restored => Assert.Equal(json, restored.ToJson()));
    }

    [Fact]
    public void AGeneratorDescribesAlsoWhatAnotherClaimsMoreStrongly()
    {
        // PlainList is written as [1,2] and not by its members, so int.MaxValue is a weak claim
        // here: the larger number gives way. The description is still built.
        var (priority, description) = new Lu.Serialization.Serialize.ByMember().Generate(typeof(PlainList));
        Assert.Equal(int.MaxValue, priority);
        Assert.IsType<Lu.Serialization.Serialize.ByMember.Serializer>(description);
    }

    /// <summary>
    /// A stack is the telling case: it lists its items from the top, 3, 2, 1, so pushing them back
    /// in that order would turn it upside down.
    /// </summary>
    public static TheoryData<object> PlatformValues
        =>
        [
            -1.5m, new Guid("00112233-4455-6677-8899-aabbccddeeff"), DateTime.UnixEpoch, TimeSpan.FromSeconds(3),
            new Stack<int>([1, 2, 3]), new Queue<int>([1, 2, 3]), new HashSet<int> { 1, 2 },
            typeof(int[]), typeof(Dictionary<string, List<int>[,]>),
        ];

    [Theory]
    [MemberData(nameof(PlatformValues))]
    public void ValuesOfThePlatformComeBack(object value)
        => Assert.All(Restored(value), restored => Assert.Equal(value, restored));

    [Fact]
    public void ATypeWithoutAShapeIsAnError()
        => Assert.Equal("Lu Binary: Cannot Auto Generate Serializer",
            Assert.Throws<NotSupportedException>(() => new IDisposable[] { new MemoryStream() }.ToJson()).Message);

    [Fact]
    public void AFieldThatCannotBeReadBackIsNotLeftOutInSilence()
        => Assert.Equal("Lu Member Cannot Serialize Interface: System.IDisposable Owner , Do Not Support Polymorphism",
            Assert.Throws<NotSupportedException>(() => new Tied().ToJson()).Message);

    private static IEnumerable<object?> Restored(object value)
    {
        // For a Type value this is the runtime's own class derived from Type, so the serializers
        // have to be found for that class too.
        var type = value.GetType();
        yield return Json.Serializer[type].DeserializeNew!(new Text.FromString(value.ToJson()) { Position = 0 });

        var stream = new MemoryStream();
        value.ToByte(stream);
        stream.Position = 0;
        yield return Binary.Serializer[type].Deserialize(stream);
        // The binary reader must use up exactly the bytes written. As this is an iterator, the
        // check runs only when the caller asks for more after the second result, as Assert.All
        // does.
        Assert.Equal(stream.Length, stream.Position);
    }

    private sealed class Tied
    {
        public IDisposable? Owner = null;
    }

    private class PlainList(IEnumerable<int> items) : List<int>(items);

    private class NamedList(IEnumerable<int> items) : List<int>(items)
    {
        [Serialize] public string? Name;
    }

    private abstract class Named
    {
        [Serialize] public string? Name;
    }

    private sealed class ListOfNamed(IEnumerable<int> items) : Named, IEnumerable<int>
    {
        public IEnumerator<int> GetEnumerator() => items.GetEnumerator();
        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }

    private class Base
    {
        public int x;
        /// <summary>
        /// Derived hides x with its own field, so the initializer needs this way in to give the
        /// hidden one a different value.
        /// </summary>
        public int BaseX
        {
            set => x = value;
        }
    }

    private sealed class Derived : Base
    {
        public new int x;
        public int y;
    }

    private sealed class Marked
    {
        [Serialize] public int Data { get; set; }
        public int Other { get; set; }
    }

    private struct Meters
    {
        public double Value;
    }

    private sealed class Celsius(int degrees) : ISerializeAsType<string>
    {
        /// <summary>
        /// The way back from SerializeAs: it takes the same type that method returns, here "20"
        /// parsed to 20.
        /// </summary>
        private Celsius(string text) : this(int.Parse(text))
        {
        }

        public string SerializeAs() => degrees.ToString();
    }

    private sealed class Spread(int from, int to) : ISerializeAsArray
    {
        /// <summary>
        /// Arguments are evaluated from left to right, so the first element becomes from and the
        /// second to, in the order SerializeAs lists them.
        /// </summary>
        private Spread(IEnumerator<IElementDeserializer> elements) : this(Next(elements), Next(elements))
        {
        }

        public IEnumerable<(object? Value, Type Type)> SerializeAs() => [(from, typeof(int)), (to, typeof(int))];

        private static int Next(IEnumerator<IElementDeserializer> elements)
            => elements.MoveNext() ? (int)elements.Current.DeserializeNew(typeof(int))! : 0;
    }

    private sealed class Phone : ISerializeAsDictionary
    {
        private readonly int number;
        private readonly string owner;

        public Phone(int number, string owner) => (this.number, this.owner) = (number, owner);

        private Phone(IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)> entries)
        {
            // The enumerator stands before the first entry, so it has to move once before Current
            // can be used.
            entries.MoveNext();
            number = (int)entries.Current.Key.DeserializeNew(typeof(int))!;
            owner = (string)entries.Current.Value.DeserializeNew(typeof(string))!;
        }

        public IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)> SerializeAs()
            => [(number, typeof(int), owner, typeof(string))];
    }
}
