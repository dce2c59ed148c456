/*
 * Handles types that implement ISerializeAsType, directly or through the array or dictionary
 * interface, and have a constructor to match. CandidatesOf pairs an interface with its
 * constructor, Claim selects one candidate, and Describe wraps the SerializeAs call and the
 * constructor in two delegates, Store and Restore. The serializer classes then adapt these two to
 * the shape that readers and writers expect. Collections are written from what SerializeAs
 * returns, but read back by a constructor that pulls from an enumerator of readers.
 */
using System.Reflection;

namespace Lu.Serialization;

public static partial class Serialize
{
    /// <summary>Types that choose their stored form by implementing one of the substitute interfaces.</summary>
    public sealed class ByInterface : SerializerGenerator
    {
        private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

        internal override (int Priority, Func<ISerializeAs>? Describe) Claim(Type type)
        {
            var candidates = type.GetInterfaces().SelectMany(contract => CandidatesOf(type, contract)).ToArray();
            if (candidates.Length == 0) return (-1, null);

            // Marked constructors push out the unmarked ones before distance is compared, so a
            // marked one wins even if its SerializeAs is implemented further up the chain.
            var marked = candidates.Where(candidate => candidate.Constructor.IsDefined(typeof(global::Lu.Serialize))).ToArray();
            if (marked.Length > 0) candidates = marked;

            // The nearest implementation wins, then the highest rank. A type with
            // ISerializeAsArray also lists the ISerializeAsType beneath it, at the same distance;
            // if it has constructors for both, rank 1 beats rank 0 and the array form is chosen.
            var nearest = candidates.Min(candidate => candidate.Steps);
            var chosen = candidates.Where(candidate => candidate.Steps == nearest)
                .OrderByDescending(candidate => candidate.Rank).First();
            return (0, chosen.Describe);
        }

        private static IEnumerable<Candidate> CandidatesOf(Type type, Type contract)
        {
            var substitute = contract.GetInterfaces().Prepend(contract).FirstOrDefault(IsSubstitute);
            if (substitute is null) yield break;

            // For arrays and dictionaries the constructor takes readers, not the sequence that
            // SerializeAs returns. Otherwise the stored type is the type argument of the
            // substitute interface.
            var stored = contract == typeof(ISerializeAsArray) ? typeof(IEnumerator<IElementDeserializer>)
                : contract == typeof(ISerializeAsDictionary) ? typeof(IEnumerator<(IElementDeserializer, IElementDeserializer)>)
                : substitute.GetGenericArguments()[0];
            // Without a matching constructor, public or not, the interface is passed over
            // silently; if no candidate remains, Claim makes no claim.
            if (type.GetConstructor(AnyInstance, [stored]) is { } constructor)
                yield return new Candidate(type, contract, substitute, constructor, stored);
        }

        private static bool IsSubstitute(Type contract)
            => contract.IsGenericType && contract.GetGenericTypeDefinition() == typeof(ISerializeAsType<>);

        private sealed record Candidate(Type Type, Type Contract, Type Substitute, ConstructorInfo Constructor, Type Stored)
        {
            public int Steps { get; } = TypeChain.StepsToImplementation(Type, Substitute);

            /// <summary>
            /// An interface of another kind that extends ISerializeAsType has no rank and throws,
            /// so a new one needs a case here and in Describe.
            /// </summary>
            public int Rank => IsSubstitute(Contract) ? 0
                : Contract == typeof(ISerializeAsArray) ? 1
                : Contract == typeof(ISerializeAsDictionary) ? 2
                : throw new NotSupportedException(
                    "Lu.Serialization ByInterface Generate potentialWithInterfaceTypePriority: Cannot Match Interface");

            public ISerializeAs Describe()
            {
                // ISerializeAsType declares a single method, so the first is SerializeAs. Calling
                // it through the interface also reaches an explicit implementation.
                var serializeAs = Substitute.GetMethods()[0];
                object? Store(object value) => serializeAs.Invoke(value, BindingFlags.DoNotWrapExceptions, null, null, null);
                object Restore(object stored) => Constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [stored], null);
                return Rank switch
                {
                    0 => new SerializerAsType(Stored, Store, Restore),
                    1 => new SerializerAsArray(Store, Restore),
                    _ => new SerializerAsDictioanry(Store, Restore),
                };
            }
        }

        public sealed class SerializerAsType(Type type, Func<object, object?> serializer, Func<object, object> deserializer)
            : IAsType
        {
            public Type DeserializeType => type;
            /// <summary>
            /// Null passes through in both directions, so neither SerializeAs nor the constructor
            /// is called for it.
            /// </summary>
            public Func<object?, object?> Serialize => value => value is null ? null : serializer(value);
            public Func<object?, object?> DeserializeNew => stored => stored is null ? null : deserializer(stored);
        }

        public class SerializerAsArray(Func<object, object?> serializer, Func<object, object> deserializer) : IAsArray
        {
            // Only the type itself knows whether it can be absent, so every value carries the marker.
            public bool Nullable => true;
            public Func<int>? Count => null;
            public Func<object, int>? CountByInstance => null;
            /// <summary>
            /// The enumerator goes straight to the type's constructor, which must read its elements
            /// before it returns: Json skips the rest afterwards and disposes the enumerator.
            /// </summary>
            public virtual Func<IEnumerator<IElementDeserializer>, object> DeserializeNew => deserializer;

            public virtual IEnumerable<(object? Value, Type Type)> Serialize(object o)
                => (IEnumerable<(object?, Type)>)Substitute(o);

            protected object Restore(object entries) => deserializer(entries);

            /// <summary>
            /// A null answer throws, since for a collection it could not be told apart from an
            /// absent object.
            /// </summary>
            protected object Substitute(object o)
                => serializer(o) ?? throw new InvalidOperationException($"Lu SerializeAs Of {o.GetType()} Answers Nothing");
        }

        public sealed class SerializerAsDictioanry(Func<object, object?> serializer, Func<object, object> deserializer)
            : SerializerAsArray(serializer, deserializer), IAsDictionary
        {
            /// <summary>
            /// Used when the dictionary is read as an array: an element then holds a whole entry,
            /// and the constructor still receives key and value readers.
            /// </summary>
            public override Func<IEnumerator<IElementDeserializer>, object> DeserializeNew
                => elements => Restore(Pairs(elements));

            Func<IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)>, object> IAsDictionary.DeserializeNew
                => Restore;

            public override IEnumerable<(object? Value, Type Type)> Serialize(object o)
                => Entries(o).Select(SerializeDictionaryElementAsArray);

            IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)> IAsDictionary.Serialize(object o)
                => Entries(o);

            private IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)> Entries(object o)
                => (IEnumerable<(object?, Type, object?, Type)>)Substitute(o);

            private static IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)> Pairs(
                IEnumerator<IElementDeserializer> elements)
            {
                // Entries are opened one at a time, as the constructor moves on. Asking an element
                // for this tuple type yields two readers, not finished values.
                while (elements.MoveNext())
                    yield return ((IElementDeserializer, IElementDeserializer))
                        elements.Current.DeserializeNew(typeof((IElementDeserializer, IElementDeserializer)))!;
            }
        }
    }
}
