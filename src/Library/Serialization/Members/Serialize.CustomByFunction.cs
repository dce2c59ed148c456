using System.Collections.Concurrent;
using System.Reflection;
using Fractions;

namespace Lu;

public partial class Serialize
{
    /// <summary>A type that is stored as a single value of another type, and the ways there and back.</summary>
    public sealed record SingleValue(Type Stored, Func<object, object?> OnSerialize, Func<object, object?> OnDeserialize);

    /// <summary>Knows the types that are stored as a single value of another type.</summary>
    public sealed class CustomByFunction
    {
        public CustomByFunction()
        {
            Add(typeof(MemberInfo), typeof(string));
            Add(typeof(FieldInfo), typeof(string));
            Add(typeof(PropertyInfo), typeof(string));
            Add(typeof(ConstructorInfo), typeof(string));
            Add(typeof(MethodInfo), typeof(string));
            Add(typeof(object).GetMethods()[0].GetType(), typeof(string)); // what a method's description is at run time
            Add(typeof(Fraction), typeof(string));
        }

        public ConcurrentDictionary<Type, SingleValue> SerializeInfosSingleValue { get; } = new();

        /// <summary>Without functions of its own, the type uses the library's conversions.</summary>
        public void Add(Type Type, Type stored, Func<object, object?>? toStored = null, Func<object, object?>? fromStored = null)
        {
            // The conversions are looked up when a value needs them: their tables may themselves still be starting.
            var single = new SingleValue(
                stored,
                toStored ?? (value => Extension.ToFunc(Type, stored)(value)),
                fromStored ?? (value => Extension.ToFunc(stored, Type)(value)));
            if (!SerializeInfosSingleValue.TryAdd(Type, single))
                throw new ArgumentException($"Lu Serialize: {Type} Is Registered Already", nameof(Type));
        }
    }
}
