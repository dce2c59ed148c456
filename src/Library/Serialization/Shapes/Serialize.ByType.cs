/*
 * Stores a type as one substitute value of another type. Claim tests for enumerations, then for
 * types, then for registrations in ByFunc, and wraps the first match in a Serializer that holds
 * the stored type and both conversions.
 */
namespace Lu.Serialization;

public static partial class Serialize
{
    /// <summary>Enumerations are stored as their integer, types as their full name, others as they were registered.</summary>
    public sealed class ByType : SerializerGenerator
    {
        internal override (int Priority, Func<ISerializeAs>? Describe) Claim(Type type)
        {
            // An enumeration over byte is read as a byte, and Enum.ToObject turns a 2 back into
            // the member with that value.
            if (type.IsEnum)
                return (int.MaxValue, () => new Serializer(
                    type.GetEnumUnderlyingType(), value => value, number => number is null ? null : Enum.ToObject(type, number)));
            // Assignability rather than equality, because GetType on a Type object returns a
            // derived runtime class.
            if (type.IsAssignableTo(typeof(Type)))
                return (int.MaxValue, () => new Serializer(
                    typeof(string), value => (value as Type)?.FullName, name => name is string text ? text.ToType() : null));
            if (global::Lu.Serialize.ByFunc.SerializeInfosSingleValue.TryGetValue(type, out var single))
                return (int.MaxValue, () => new Serializer(
                    single.Stored,
                    value => value is null ? null : single.OnSerialize(value),
                    stored => stored is null ? null : single.OnDeserialize(stored)));
            // Has to follow the lookup above, so that a registered Nullable<> is still served. The
            // registry asks every generator, so this exception ends the whole lookup, whatever the
            // others claim.
            if (System.Nullable.GetUnderlyingType(type) is not null)
                throw new NotSupportedException("LuSerializerByType: Did Not Define Serializer For Nullable<> Type");
            return (-1, null);
        }

        public sealed class Serializer(
            Type deserializeType, Func<object?, object?> serialize, Func<object?, object?> deserializeNew) : IAsType
        {
            public Type DeserializeType => deserializeType;
            public Func<object?, object?> Serialize => serialize;
            public Func<object?, object?> DeserializeNew => deserializeNew;
        }
    }
}
