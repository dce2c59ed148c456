/*
 * Checks conversion between arbitrary types: built-in numbers follow fixed rules, and other types
 * are searched for a member that converts. Cast<From, To>.To holds the conversion of one pair in a
 * static place, which tests also overwrite, so a replacement lasts for the rest of the process.
 * Rope and Knot offer competing members whose results tell which one was picked.
 */
using System.Reflection;
using Lu;

namespace Fletchwise.Library.Tests.Numeric;

public sealed class CastTests
{
    private const double Infinity = double.PositiveInfinity;

    /// <summary>
    /// Int and long clamp finite values, and both infinities give their minimum. Short and ushort
    /// go through int and keep the low 16 bits: 3e9 becomes int.MaxValue, whose low bits are -1.
    /// Negative reals reach uint through int as well, so -3e9 clamps to int.MinValue, which reads
    /// as 2147483648.
    /// </summary>
    [Theory]
    [InlineData(2.9, 2)]
    [InlineData(-2.9, -2)]
    [InlineData(3e9, int.MaxValue)]
    [InlineData(Infinity, int.MinValue)]
    [InlineData(-Infinity, int.MinValue)]
    [InlineData(double.NaN, 0)]
    [InlineData(1e19, long.MaxValue)]
    [InlineData(Infinity, long.MinValue)]
    [InlineData(40000.7, (short)-25536)]
    [InlineData(Infinity, (short)0)]
    [InlineData(3e9, (short)-1)]
    [InlineData(70000.9, (ushort)4464)]
    [InlineData(-1.5, ushort.MaxValue)]
    [InlineData(Infinity, ushort.MaxValue)]
    [InlineData(-1.5, uint.MaxValue)]
    [InlineData(-0.5, 0u)]
    [InlineData(5e9, uint.MaxValue)]
    [InlineData(-3e9, 2147483648u)]
    [InlineData(-1.5, ulong.MaxValue)]
    [InlineData(-Infinity, 9223372036854775808ul)]
    public void RealsAreTruncatedAndClamped(double value, object converted)
    {
        Assert.Equal(converted, value.To(converted.GetType()));
        // Values that float cannot hold exactly are left out, since rounding could change the
        // answer. NaN is skipped too, as it never equals itself.
        if (value == (float)value) Assert.Equal(converted, ((float)value).To(converted.GetType()));
    }

    /// <summary>
    /// The last case is 2^53 + 2^29 + 1, just past the middle between two floats, so direct
    /// rounding would go up. As a double it loses the 1, lands exactly on the middle and then goes
    /// to the even neighbour, 2^53.
    /// </summary>
    [Theory]
    [InlineData(70000, (ushort)4464)]
    [InlineData((short)-1, ulong.MaxValue)]
    [InlineData(uint.MaxValue, -1)]
    [InlineData(uint.MaxValue, 4294967295L)]
    [InlineData((byte)200, 200)]
    [InlineData('a', 97)]
    [InlineData(16777217, 16777216f)]
    [InlineData(9007199791611905ul, 9007199254740992f)] // rounded to a double first
    public void IntegersKeepTheirLowBits(object value, object converted)
        => Assert.Equal(converted, value.To(converted.GetType()));

    [Fact]
    public void TheMostTellingMemberConverts()
    {
        Assert.Equal("implicit", Cast<Rope, string>.To(new()));
        Assert.Equal(12, Cast<Rope, int>.To(new())); // the method To comes before the property
        // Weight is the only member of Rope with type double; the float Length is not taken for
        // it.
        Assert.Equal(2.5, Cast<Rope, double>.To(new()));
        Assert.Equal("new", Cast<Rope, Knot>.To(new()).Origin); // the constructor comes before Parse
        Assert.Equal((0.5, "0.5"), (Cast<string, double>.To("0.5"), Cast<double, string>.To(0.5)));
        Assert.Equal(typeof(CastTests), Cast<string, Type>.To(typeof(CastTests).FullName!));
    }

    /// <summary>
    /// A member that merely returns the wanted type must not count as a conversion, so each rule
    /// has to decline these pairs.
    /// </summary>
    [Theory]
    [InlineData(typeof(double), typeof(bool))] // not IsFinite
    [InlineData(typeof(bool), typeof(int))] // not GetHashCode
    [InlineData(typeof(DateTime), typeof(int))] // not the day of the month
    [InlineData(typeof(Guid), typeof(int))] // not the version
    [InlineData(typeof(Knot), typeof(int))]
    public void NoMemberConvertsByItsTypeAlone(Type from, Type to)
        => Assert.All(Cast.CastRule(to), rule => Assert.Null(rule.MakeDelagate(from, to)));

    [Fact]
    public void AStoredConversionReplacesTheFailure()
    {
        AssertFails();
        // Reading the delegate after a failed call shows that the failure itself was stored; the
        // next call must raise the same message.
        var failure = Cast<Version, System.Text.StringBuilder>.To;
        AssertFails();
        Assert.Same(failure, Cast<Version, System.Text.StringBuilder>.To); // not searched a second time

        Cast<Version, System.Text.StringBuilder>.To = version => new(version.ToString());
        Assert.Equal("1.2", Cast<Version, System.Text.StringBuilder>.To(new(1, 2)).ToString());

        static void AssertFails() => Assert.Equal(
            "Lu To Convert Method Not Found: System.Version To System.Text.StringBuilder",
            Assert.Throws<Exception>(() => Cast<Version, System.Text.StringBuilder>.To(new())).Message);
    }

    [Fact]
    public void AStoredConversionCountsWhereverValuesAreConverted()
    {
        // Both the generic call and the one taking a Type at run time must find this replacement.
        Cast<Knot, Knot>.To = _ => new("tied again");
        Assert.Equal("tied again", new Knot("new").To<Knot, Knot>().Origin);
        Assert.Equal("tied again", ((Knot)new Knot("new").To(typeof(Knot))!).Origin);
    }

    [Theory]
    [InlineData("Length", "Single Rope::Length { get; }")]
    [InlineData("Cut", "static public Int32 Rope::Cut(Int32 at, Double[] rest = null, String name = \"end\")")]
    [InlineData(".ctor", "public  Rope::.ctor()")]
    [InlineData("strands", "private Int32 Rope::strands")]
    public void MembersReadLikeTheirDeclaration(string name, string text)
    {
        // All flags are set, then two removed: ignoring case would let strands match the property
        // Strands too, and DeclaredOnly would hide inherited members.
        var member = typeof(Rope).GetMember(name, (BindingFlags)(-1) & ~BindingFlags.IgnoreCase & ~BindingFlags.DeclaredOnly)[0];
        Assert.Equal(text, Cast<MemberInfo, string>.To(member));
    }

    /// <summary>
    /// Two members yield an int: the method gives 12 and the property 3, so the number reveals the
    /// choice. The lower-case name of the method shows that case is ignored.
    /// </summary>
    private sealed class Rope
    {
        private int strands = 3;

        public float Length => strands;
        public int Strands => strands;
        public double Weight => 2.5;

        public static implicit operator string(Rope _) => "implicit";
        public static explicit operator Rope(string _) => new();

        public static int Cut(int at, double[]? rest = null, string name = "end") => at + (rest?.Length ?? name.Length);
        public int to() => 12;
    }

    private sealed class Knot(string origin)
    {
        /// <summary>
        /// Marks its result "new" where Parse says "parsed", so Origin tells which of the two was
        /// used.
        /// </summary>
        public Knot(Rope _) : this("new") { }

        public string Origin => origin;

        public static Knot Parse(Rope _) => new("parsed");
    }
}
