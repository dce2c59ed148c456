/*
 * Stores a type by reading and writing its members through reflection. Claim gathers the members
 * and returns a priority with a deferred Describe, which the registry calls only for the claim
 * that wins. Describe then chooses between the bare member, a list by position and entries by
 * name. Each shape creates a new object without running a constructor and then sets its members,
 * so the order and names worked out here are part of the stored format.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lu.Serialization;

public static partial class Serialize
{
    /// <summary>Records: the marked members of a type or, when nothing is marked, all its fields.</summary>
    public sealed class ByMember : SerializerGenerator
    {
        internal override (int Priority, Func<ISerializeAs>? Describe) Claim(Type type)
        {
            // The registry drops this claim because Describe is null; the -1 itself is not looked
            // at there.
            if (!IsRecord(type)) return (-1, null);

            var chain = TypeChain.Of(type).ToArray();
            var nearestMark = Array.FindIndex(chain, MarkedMembers.Any);
            var takenGetters = new HashSet<MethodInfo>();
            // The chain is walked from its far end, and the resulting order is the order of the
            // stored elements. ToArray runs the query once, so takenGetters is filled in that same
            // order and Describe can use the finished list later.
            var members = chain.Reverse()
                .SelectMany(declaring => nearestMark < 0
                    ? MarkedMembers.Fields(declaring).Where(IsData)
                    : MarkedMembers.Take(declaring, takenGetters))
                .ToArray();
            // The lowest priority wins. A mark on the first type of the chain claims at 0 and
            // beats a ByType registration at int.MaxValue; without marks both stand at
            // int.MaxValue, and ByType wins because it comes earlier in the registry.
            return (nearestMark < 0 ? int.MaxValue : nearestMark, () => Describe(type, members));
        }

        private static bool IsRecord(Type type)
            => !(type.IsInterface || type.IsPrimitive || type.IsEnum || type.IsSZArray
                || type == typeof(object) || type == typeof(string) || type == typeof(global::Lu.Serialize.Object)
                || type.IsAssignableTo(typeof(Type)) || type.IsAssignableTo(typeof(IDictionary)));

        // A handle means nothing to whoever reads it back.
        private static bool IsData(FieldInfo field) => field.FieldType != typeof(nint) && field.FieldType != typeof(nuint);

        private static ISerializeAs Describe(Type type, MemberInfo[] members)
        {
            // A nullable type keeps the longer shape even with one member, because as a bare
            // member a null object and an object whose member is null would both be written as
            // null. This test comes before the one for tuples, so a ValueTuple of one element is
            // stored as that element.
            if (members.Length == 1 && !Reflection.IsNullable(type)) return new SerializerAsType(type, new Member(members[0]));
            var isTuple = type.IsValueType && type.IsAssignableTo(typeof(ITuple));
            return isTuple ? new SerializerAsArrayOnly(type, members) : new Serializer(type, members);
        }

        /// <summary>A value type of one member is stored exactly as this member.</summary>
        public sealed class SerializerAsType(Type type, IMember member) : IAsType
        {
            public Type DeserializeType => member.Type;
            public Func<object?, object?> Serialize => value => value is null ? null : member.Get(value);

            public Func<object?, object?> DeserializeNew => value =>
            {
                // For a value type this is a box, and Set has to write into that same box for the
                // result to be seen by the caller.
                var instance = RuntimeHelpers.GetUninitializedObject(type);
                member.Set(instance, value);
                return instance;
            };
        }

        /// <summary>The members in their order, without names.</summary>
        public class SerializerAsArrayOnly : IAsArray
        {
            public SerializerAsArrayOnly(Type type, MemberInfo[] infos)
            {
                Type = type;
                Nullable = Reflection.IsNullable(type);
                Member = new IMember[infos.Length];
                for (var i = 0; i < infos.Length; i++)
                {
                    var name = Reflection.DeclaringName(infos[i]);
                    // Dictionary keys must be unique. If two types of the chain declare Id, the
                    // first in member order stays Id and the later one becomes, say, Derived.Id; a
                    // clash that remains after that makes Add throw.
                    if (MemberDictionary.ContainsKey(name)) name = $"{infos[i].DeclaringType?.Name}.{name}";
                    Member[i] = new Member(infos[i], name);
                    MemberDictionary.Add(name, Member[i]);
                }
            }

            public Type Type { get; }
            public IMember[] Member { get; }
            public Dictionary<string, IMember> MemberDictionary { get; } = [];
            public bool Nullable { get; }
            public Func<int> Count => () => Member.Length;
            /// <summary>
            /// Not needed, since Count already gives one number for all values of the type.
            /// </summary>
            public Func<object, int>? CountByInstance => null;

            public Func<IEnumerator<IElementDeserializer>, object> DeserializeNew => elements =>
            {
                var instance = RuntimeHelpers.GetUninitializedObject(Type);
                Fill(elements, ref instance);
                return instance;
            };

            public DAsArrayDeserialize DeserializeExist => Fill;

            public IEnumerable<(object? Value, Type Type)> Serialize(object o)
                => Member.Select(member => (member.Get(o), member.Type));

            private void Fill(IEnumerator<IElementDeserializer> elements, ref object o)
            {
                // Position alone ties an element to its member. Too few elements leave the
                // remaining members as they were, which is their default in a new object; one too
                // many runs past the end of Member and throws IndexOutOfRangeException.
                for (var i = 0; elements.MoveNext(); i++) Member[i].Set(o, elements.Current.DeserializeNew(Member[i].Type));
            }
        }

        /// <summary>The members by name, for formats that write names.</summary>
        public sealed class Serializer(Type type, MemberInfo[] infos) : SerializerAsArrayOnly(type, infos), IAsStringDictionary
        {
            /// <summary>
            /// Implemented explicitly, because the public DeserializeNew inherited from the base
            /// already serves the array shape.
            /// </summary>
            Func<IEnumerator<(string? Name, IElementDeserializer Value)>, object> IAsStringDictionary.DeserializeNew => entries =>
            {
                var instance = RuntimeHelpers.GetUninitializedObject(Type);
                Fill(entries, instance, isNew: true);
                return instance;
            };

            DAsStringDictionaryDeserialize IAsStringDictionary.DeserializeExist
                => (entries, ref o) => Fill(entries, o, isNew: false);

            IEnumerable<(string? Name, object? Value, Type Type)> IAsStringDictionary.Serialize(object o)
                => Member.Select(member => ((string?)member.Name, member.Get(o), member.Type));

            private void Fill(IEnumerator<(string? Name, IElementDeserializer Value)> entries, object o, bool isNew)
            {
                // Entries may come in any order. A member without an entry keeps its value, and a
                // repeated name overwrites what was set before.
                while (entries.MoveNext())
                {
                    var (name, value) = entries.Current;
                    // TryGetValue throws on a null key, so a null name is replaced first. An
                    // unknown name ends the reading with an exception, and members set up to then
                    // stay set in an existing object.
                    if (!MemberDictionary.TryGetValue(name ?? "", out var member))
                        throw new KeyNotFoundException(
                            "Lu ByMember Serializer Deserialize: KeyNotFoundException" + (isNew ? $": {name}" : ""));
                    member.Set(o, value.DeserializeNew(member.Type));
                }
            }
        }
    }
}
