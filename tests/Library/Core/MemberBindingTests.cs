using System.ComponentModel;
using System.Reflection;
using Lu;
using Binder = Lu.Expression.Expression;

namespace Fletchwise.Library.Tests.Core;

public sealed class MemberBindingTests
{
    [Fact]
    public void AWriteReachesTheBoxedValueItself()
    {
        object spot = new Spot { X = 1 };
        var field = typeof(Spot).GetField(nameof(Spot.X))!;
        var property = typeof(Spot).GetProperty(nameof(Spot.Name))!;

        Reflection.MakeSetter(field)!(spot, 2.5);
        Reflection.MakeSetter(property)!(spot, "gold");

        Assert.Equal(2.5, Reflection.MakeGetter(field)!(spot));
        Assert.Equal("gold", Reflection.MakeGetter(property)!(spot));
        Assert.Same(Reflection.MakeGetter(field), Reflection.MakeGetter(field));
    }

    [Fact]
    public void TheOrderOfTheTypesSaysWhichArgumentIsTheOwner()
    {
        object spot = new Spot();
        var swapped = Binder.MakeDelagate<Action<object, object>>(typeof(Spot).GetField("X")!, typeof(double), typeof(Spot));
        swapped!(4.0, spot);
        Assert.Equal(4, ((Spot)spot).X);
    }

    [Fact]
    public void WhatDoesNotFitIsNull()
    {
        Assert.Null(Reflection.MakeSetter(typeof(Spot).GetProperty(nameof(Spot.Twice))!));
        Assert.Null(Reflection.MakeSetter(typeof(Spot).GetField(nameof(Spot.Fixed))!));
        Assert.Null(Operator<Spot>("op_Subtraction"));
        Assert.Null(Method<Func<Spot, int>>(nameof(Spot.Scaled)));
        Assert.Null(Binder.MakeDelagate<Func<string, Shape>>(MemberTypes.Constructor, false, null, null, false));
    }

    [Fact]
    public void OperatorsMethodsAndConstructorsAreFoundByTheirTypes()
    {
        var three = new Spot { X = 3 };
        Assert.Equal(6, Operator<Spot>("op_Addition")!(three, three).X);
        Assert.Equal(6, Method<Func<Spot, double>>(nameof(Spot.Scaled))!(three)); // the factor has a default
        Assert.Equal(9, Method<Func<double, Spot, double>>(nameof(Spot.Scaled))!(3, three));
        Assert.Equal(8, Method<Func<Spot, float, double>>(nameof(Spot.Raised))!(three, 5)); // taken by reference
        Assert.Equal(3, Binder.MakeDelagate<Func<double, Spot>>(MemberTypes.Constructor, false, null, null, false)!(3).X);
        Assert.Equal(3.0, Binder.MakeDelagate<Func<object, object>>(
            MemberTypes.Property, false, null, name => name == "Half", false, typeof(Spot), typeof(double))!(new Spot { X = 6 }));
    }

    [Fact]
    public void GenericMethodsTakeTheirTypesFromArgumentsOrResult()
    {
        Assert.Equal([1, 2], Static<Func<int, int, List<int>>>(nameof(Pairs.Both))!(1, 2));
        Assert.Equal(0, Static<Func<Pairs, int>>(nameof(Pairs.Nothing))!(new Pairs()));
        Assert.Null(Static<Func<Pairs, string>>(nameof(Pairs.Nothing))); // breaks the constraint
    }

    [Fact]
    public void MisuseIsNamed()
    {
        static string Message(Action act) => Assert.Throws<Exception>(act).Message;
        Assert.Equal("Lu MakeDelagateConstructor Do Not Support Action",
            Message(() => Binder.MakeDelagate<Action<Spot>>(MemberTypes.Constructor, false, null, null, false)));
        Assert.Equal("Lu MakeDelagate Know Defined MemberType",
            Message(() => Binder.MakeDelagate<Action<Spot>>(MemberTypes.Event, false, null, null, false)));
        Assert.Equal("Lu Reflection DelagateTypes targetCallTypes Cannot Longer Than delegateCallTypes",
            Message(() => Binder.MakeDelagate<Action<Spot>>(typeof(Spot).GetField("X")!, typeof(Spot), typeof(double))));
        Assert.Equal("Lu Reflection Cannot Identify TDelagate Type", Message(() => Reflection.Type<Predicate<int>>()));
    }

    [Fact]
    public void AnAutomaticPropertyAndItsStorageAreOneMember()
    {
        var storage = typeof(Spot).GetField("<Name>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)!;
        Assert.True(Reflection.IsAutoField(storage));
        Assert.Equal("Name", Reflection.DeclaringName(storage));
        Assert.NotNull(Reflection.DeclaringAttribute<DisplayNameAttribute>(storage, false));
        Assert.False(Reflection.IsAutoField(typeof(Spot).GetField("X")!));
    }

    [Theory]
    [InlineData(typeof(string), typeof(char))]
    [InlineData(typeof(double[]), typeof(double))]
    [InlineData(typeof(IEnumerable<int>), typeof(int))]
    [InlineData(typeof(System.Collections.ArrayList), typeof(object))]
    [InlineData(typeof(int), null)]
    public void SequencesKnowWhatTheyYield(Type type, Type? item) => Assert.Equal(item, Reflection.EnumerateItemType(type));

    private static Func<T, T, T>? Operator<T>(string name)
        => Binder.MakeDelagate<Func<T, T, T>>(MemberTypes.Method, true, name, null, true);

    private static T? Method<T>(string name) where T : Delegate
        => Binder.MakeDelagate<T>(MemberTypes.Method, false, name, null, false);

    private static T? Static<T>(string name) where T : Delegate
        => Binder.MakeDelagate<T>(typeof(Pairs).GetMethod(name)!);

    private abstract class Shape(string name)
    {
        public string Name => name;
    }

    private sealed class Pairs
    {
        public static List<T> Both<T>(T a, T b) => [a, b];
        public static T Nothing<T>(Pairs _) where T : struct => default;
    }

    private struct Spot(double x)
    {
        public readonly int Fixed = 1;
        public double X = x;
        [DisplayName] public string? Name { get; set; }
        public readonly double Twice => X * 2;
        private readonly double Half => X / 2;
        public static Spot operator +(Spot a, Spot b) => new(a.X + b.X);
        public readonly double Scaled(double factor = 2) => X * factor;
        public readonly double Raised(in float by) => X + by;
    }
}
