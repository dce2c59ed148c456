using System.Reflection;
using Fractions;

namespace Lu;

public partial class Serialize
{
    /// <summary>Knows which types are stored as a single value of another type.</summary>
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

        public Dictionary<Type, Type> SerializeInfosSingleValue { get; } = [];
        public Dictionary<Type, Func<object, object?>> OnSerializeSingleValue { get; } = [];
        public Dictionary<Type, Func<object?, object, object?>> OnDeserializeSingleValue { get; } = [];

        // The conversions are looked up when a value needs them: their tables may themselves still be starting.
        public void Add(
            Type type, Type stored, Func<object, object?>? toStored = null, Func<object?, object, object?>? fromStored = null)
        {
            SerializeInfosSingleValue.Add(type, stored);
            OnSerializeSingleValue.Add(type, toStored ?? (value => Extension.ToFunc(type, stored)(value)));
            OnDeserializeSingleValue.Add(type, fromStored ?? ((_, value) => Extension.ToFunc(stored, type)(value)));
        }
    }
}
