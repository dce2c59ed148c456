/*
 * Describes sequences by their item type: Claim picks a plain, a key and value, or a text-keyed
 * serializer and says how strongly the type is a sequence in its own right. Writing enumerates the
 * object lazily. Reading gathers the items in a List of the item type, and FromList turns that
 * list into the wanted type. The two dictionary classes reuse this path and add only the splitting
 * and joining of pairs.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lu.Serialization;

public static partial class Serialize
{
    /// <summary>Sequences. Those of key and value pairs are dictionaries, with text keys even of named entries.</summary>
    public sealed class ByEnumerator : SerializerGenerator
    {
        internal override (int Priority, Func<ISerializeAs>? Describe) Claim(Type type)
        {
            if (Reflection.EnumerateItemType(type) is not { } elementType) return (-1, null);
            if (type.IsSZArray) return (0, () => new Serializer(type, elementType));

            var sequence = typeof(IEnumerable<>).MakeGenericType(elementType);
            // The distance to the class that implements the enumeration weakens the claim:
            // List<int> gets 0, a class derived from it that adds no enumeration of its own gets
            // 1. The sequence interface itself is answered directly, because GetInterfaceMap
            // throws for an interface.
            var priority = type == sequence ? 0 : TypeChain.StepsToImplementation(type, sequence);
            var isPair = elementType.IsGenericType && elementType.GetGenericTypeDefinition() == typeof(KeyValuePair<,>);
            if (!isPair) return (priority, () => new Serializer(type, elementType));
            return (priority, elementType.GetGenericArguments()[0] == typeof(string)
                ? () => new StringDictionarySerializer(type, elementType)
                : () => new DictionarySerializer(type, elementType));
        }

        public class Serializer(Type type, Type elementType) : IAsArray
        {
            private static readonly Type[] Stacks = [typeof(Stack<>), typeof(ConcurrentStack<>)];

            /// <summary>
            /// Only public constructors are considered, and what they throw reaches the caller
            /// without a TargetInvocationException around it.
            /// </summary>
            private const BindingFlags TakingTheList =
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions;

            private readonly Type listType = typeof(List<>).MakeGenericType(elementType);

            // Enumerated from the top, but filled from the bottom.
            private readonly bool isStack = TypeChain.Of(type).Any(link => link == typeof(Stack)
                || (link.IsGenericType && Stacks.Contains(link.GetGenericTypeDefinition())));

            public Type Type => type;
            public Type ElementType => elementType;
            public bool Nullable { get; } = Reflection.IsNullable(type);
            /// <summary>
            /// With no count given, DoIndent judges by the gathered entries alone.
            /// </summary>
            public Func<int>? Count => null;
            public Func<object, int> CountByInstance { get; } = MakeCounter(type);

            public Func<IEnumerator<IElementDeserializer>, object> DeserializeNew => elements =>
            {
                var list = NewList();
                while (elements.MoveNext()) list.Add(elements.Current.DeserializeNew(elementType));
                return FromList(list);
            };

            /// <summary>
            /// Each element is given with the declared item type, not its run-time type, since
            /// reading has only the declared one to go by.
            /// </summary>
            public IEnumerable<(object? Value, Type Type)> Serialize(object o)
            {
                foreach (var element in (IEnumerable)o) yield return (element, elementType);
            }

            protected IList NewList() => (IList)Activator.CreateInstance(listType)!;

            protected object FromList(IList list)
            {
                // Interfaces count as abstract too, so a slot declared as IEnumerable<int>
                // receives the List<int> itself.
                if (type.IsAbstract) return list;
                // A stack holding 3, 2, 1 from the top is stored in that order. Reversed to 1, 2,
                // 3 and pushed one by one, it has 3 on top again.
                if (isStack) ArrayList.Adapter(list).Reverse();
                // The type needs a public constructor that accepts the list. Repeated keys are
                // still in the list at this point; a Dictionary rejects them here with an
                // ArgumentException.
                if (!type.IsArray)
                    return Activator.CreateInstance(type, TakingTheList, binder: null, [list], culture: null)!;

                var array = Array.CreateInstance(elementType, list.Count);
                list.CopyTo(array, 0);
                return array;
            }

            /// <summary>
            /// Takes a Count property, then Length, as for arrays. Without a usable one the
            /// sequence is enumerated to its end, which runs a lazy sequence an extra time.
            /// </summary>
            private static Func<object, int> MakeCounter(Type type)
            {
                var properties = type.GetProperties();
                var count = properties.FirstOrDefault(property => property.Name == "Count")
                    ?? properties.FirstOrDefault(property => property.Name == "Length");
                return (count is null ? null : Expression.Expression.MakeDelagate<Func<object, int>>(count, type, typeof(int)))
                    ?? (sequence => ((IEnumerable)sequence).Cast<object?>().Count());
            }
        }

        /// <summary>
        /// Through IAsArray the inherited methods treat a pair as one element; the explicit
        /// IAsDictionary methods split it into key and value.
        /// </summary>
        public class DictionarySerializer(Type type, Type pairType) : Serializer(type, pairType), IAsDictionary
        {
            public Member Key { get; } = PartOf(pairType, "key");
            public Member Value { get; } = PartOf(pairType, "value");

            Func<IEnumerator<(IElementDeserializer Key, IElementDeserializer Value)>, object> IAsDictionary.DeserializeNew
                => entries =>
                {
                    var list = NewList();
                    // Arguments are evaluated from left to right, so the key is read before its
                    // value, as the readers require.
                    while (entries.MoveNext())
                        list.Add(NewPair(
                            entries.Current.Key.DeserializeNew(Key.Type), entries.Current.Value.DeserializeNew(Value.Type)));
                    return FromList(list);
                };

            IEnumerable<(object? Key, Type KeyType, object? Value, Type ValueType)> IAsDictionary.Serialize(object o)
            {
                foreach (var pair in (IEnumerable)o) yield return (Key.Get(pair), Key.Type, Value.Get(pair), Value.Type);
            }

            protected object NewPair(object? key, object? value)
            {
                // No constructor runs. The pair stays in one box while both fields are set, so the
                // second write does not lose the first.
                var pair = RuntimeHelpers.GetUninitializedObject(ElementType);
                Key.Set(pair, key);
                Value.Set(pair, value);
                return pair;
            }

            /// <summary>
            /// These are the private fields behind the pair's properties. They are read-only, so
            /// Member sets them through reflection.
            /// </summary>
            private static Member PartOf(Type pairType, string name)
                => new(pairType.GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)
                    ?? throw new MissingFieldException(pairType.Name, name));
        }

        public sealed class StringDictionarySerializer(Type type, Type pairType)
            : DictionarySerializer(type, pairType), IAsStringDictionary
        {
            Func<IEnumerator<(string? Name, IElementDeserializer Value)>, object> IAsStringDictionary.DeserializeNew => entries =>
            {
                var list = NewList();
                while (entries.MoveNext())
                    list.Add(NewPair(entries.Current.Name, entries.Current.Value.DeserializeNew(Value.Type)));
                return FromList(list);
            };

            /// <summary>
            /// The cast holds because Claim picks this class only for string keys.
            /// </summary>
            IEnumerable<(string? Name, object? Value, Type Type)> IAsStringDictionary.Serialize(object o)
            {
                foreach (var pair in (IEnumerable)o) yield return ((string?)Key.Get(pair), Value.Get(pair), Value.Type);
            }
        }
    }
}
