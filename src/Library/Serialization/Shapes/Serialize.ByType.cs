namespace Lu.Serialization;

public static partial class Serialize
{
    /// <summary>Enumerations are stored as their integer, type descriptors as their full name.</summary>
    public sealed class ByType : ISerializerGenerator
    {
        public (int Priority, ISerializeAs? Description) Generate(Type type)
        {
            if (type.IsEnum) return (int.MaxValue, new ExplicitSerializer(type.GetEnumUnderlyingType()));
            if (type.IsAssignableTo(typeof(Type))) return (int.MaxValue, new Serializer());
            if (System.Nullable.GetUnderlyingType(type) is not null)
                throw new NotSupportedException("LuSerializerByType: Did Not Define Serializer For Nullable<> Type");
            return (-1, null);
        }

        public sealed class ExplicitSerializer(Type deserializeType) : IAsType
        {
            public Type DeserializeType => deserializeType;
            public Func<object?, object?>? Serialize => null;
            public Func<object?, object?>? DeserializeNew => null;
        }

        public sealed class Serializer : IAsType
        {
            public Type DeserializeType => typeof(string);
            public Func<object?, object?> Serialize { get; } = type => (type as Type)?.FullName;
            public Func<object?, object?> DeserializeNew { get; } = name => name is string text ? Extension.ToType(text) : null;
        }
    }
}
