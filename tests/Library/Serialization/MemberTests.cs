/*
 * Checks which members of a type count as its data, how they are named and ordered, and how they
 * are read and written by reflection. SerializeMemberInfo is asked about small private types, each
 * built for one rule or one refusal. The other tests take reflected members directly, to see their
 * description in messages and the access through Member.
 */
using System.Reflection;
using Lu;
using Lu.Serialization;
using Serialize = Lu.Serialize;

#pragma warning disable CS0649 // the fields are only looked at

namespace Fletchwise.Library.Tests.Serialization;

public sealed class MemberTests
{
    /// <summary>
    /// Half lists only what is marked, so b is missing. OfMarked has no marks of its own and lists
    /// its fields y and z, then only the marked x of its base. Hiding has two fields called x, and
    /// the inherited one gets the name of its class in front to keep the names apart. A list has no
    /// members at all, which is null and not an empty text.
    /// </summary>
    [Theory]
    [InlineData(typeof(Half), "c,a")] // marked properties stand before marked fields
    [InlineData(typeof(OfMarked), "y,z,x")]
    [InlineData(typeof(Hiding), "x,Base.x")]
    [InlineData(typeof(Overriding), "Size")]
    [InlineData(typeof(List<int>), null)]
    public void ATypeListsItsDataOnce(Type type, string? names)
    {
        var members = Serialize.ByMember.SerializeMemberInfo(type).Members;
        Assert.Equal(names, members is null ? null : string.Join(',', members.Select(member => member.Name)));
    }

    [Theory]
    [InlineData(typeof(NoSetter), "Lu TryAddSerializeInfo: Int32 NoSetter::Size { get; } Do Not Have Setter")]
    [InlineData(typeof(NoGetter), "Lu TryAddSerializeInfo: Int32 NoGetter::Size { set; } Do Not Have Getter")]
    [InlineData(typeof(Pointer), "Lu Member Cannot Serialize IntPtr")]
    [InlineData(typeof(Polymorph),
        "Lu Member Cannot Serialize Interface: System.IDisposable Owner , Do Not Support Polymorphism")]
    public void ATypeThatCannotBeStoredSaysSoEveryTime(Type type, string message)
    {
        // Asked twice, because a failed first attempt must not leave something behind that lets
        // the second one pass or fail differently.
        for (var i = 0; i < 2; i++)
            Assert.Equal(message, Assert.ThrowsAny<Exception>(() => Serialize.ByMember.SerializeMemberInfo(type)).Message);
    }

    /// <summary>
    /// A constructor has no return type, and the place for it stays empty, hence the two blanks
    /// after public.
    /// </summary>
    [Theory]
    [InlineData(nameof(Frozen.Value), "public Int32 Frozen::Value")]
    [InlineData(nameof(Frozen.Move), "static public Void Frozen::Move(Double to, String by = \"a\", Object at = null)")]
    [InlineData(".ctor", "public  Frozen::.ctor(Int32 value)")]
    public void AMemberIsDescribedInMessages(string name, string text)
        => Assert.Equal(text, typeof(Frozen).GetMember(name)[0].To(typeof(string)));

    [Fact]
    public void AMemberWritesIntoTheBoxAndIntoReadOnlyFields()
    {
        // The struct is boxed once and held as object, so Set and Get work on the same box. A
        // variable of type Frozen would be boxed anew for each call, and the 5 would be lost with
        // the copy.
        object boxed = new Frozen(1);
        var member = new Member(typeof(Frozen).GetField("Value")!);

        member.Set(boxed, 5);

        Assert.Equal(5, member.Get(boxed));
        Assert.Equal(" Lu.Serialization Member: Type Int32 is null",
            Assert.Throws<NullReferenceException>(() => member.Get(null!)).Message);
    }

    private sealed class Half
    {
        [Serialize] public int a;
        public int b;
        [Serialize] public int c { get; set; }
    }

    private class Base
    {
        [Serialize] public int x;
        public int w;
    }

    private sealed class OfMarked : Base
    {
        public int y;
        public int z;
    }

    private sealed class Hiding : Base
    {
        [Serialize] public new int x;
    }

    private class Sized
    {
        [Serialize] public virtual int Size { get; set; }
    }

    private sealed class Overriding : Sized
    {
        [Serialize] public override int Size { get; set; }
    }

    private sealed class NoSetter
    {
        [Serialize] public int Size => 1;
    }

    private sealed class NoGetter
    {
        [Serialize] public int Size { set => _ = value; }
    }

    private sealed class Pointer
    {
        public nint Address;
    }

    private sealed class Polymorph
    {
        public IDisposable? Owner;
    }

    private readonly struct Frozen(int value)
    {
        public readonly int Value = value;

        public static void Move(double to, string by = "a", object? at = null)
        {
        }
    }
}
