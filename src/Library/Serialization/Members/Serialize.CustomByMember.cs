using System.Reflection;
using Lu.Serialization;

namespace Lu;

public partial class Serialize
{
    /// <summary>A member together with the description it was made from.</summary>
    public sealed class MemberWithMemberInfo(MemberInfo Info, string? Name = null) : IMember
    {
        private readonly Member member = new(Info, Name);

        public MemberInfo Info { get; } = Info;
        public Type Type => member.Type;
        public string Name => member.Name;
        public Func<object, object?> Getter => member.Getter;
        public Action<object, object?> Setter => member.Setter;

        public object? Get(object o) => Getter(o);
        public void Set(object o, object? v) => Setter(o, v);
    }

    /// <summary>Decides once per type which members are its data, in which order and under which names.</summary>
    public sealed class CustomByMember
    {
        /// <summary>Every type handled so far, with its item type if it is a plain sequence.</summary>
        public Dictionary<Type, Type?> ItemTypes { get; } = [];

        public Dictionary<Type, (MemberWithMemberInfo[] Members, Dictionary<string, MemberWithMemberInfo> ByName)>
            SerializeMemberInfos
        { get; } = [];

        public (MemberWithMemberInfo[]? Members, Dictionary<string, MemberWithMemberInfo>? ByName) SerializeMemberInfo(Type type)
        {
            lock (ItemTypes)
            {
                TryAddSerializeInfo(type);
                return SerializeMemberInfos.TryGetValue(type, out var info) ? info : (null, null);
            }
        }

        public void TryAddSerializeInfo(Type type)
        {
            lock (ItemTypes)
            {
                if (ItemTypes.ContainsKey(type)) return;

                var chain = TypeChain.Of(type).ToArray();
                var itemType = chain.Any(MarkedMembers.Any) ? null : Reflection.EnumerateItemType(type);
                // A type counts as handled only when its members are known, so a failure is told every time.
                if (itemType is null) SerializeMemberInfos.Add(type, Describe(chain));
                ItemTypes.Add(type, itemType);
            }
        }

        private static (MemberWithMemberInfo[], Dictionary<string, MemberWithMemberInfo>) Describe(Type[] chain)
        {
            var takenGetters = new HashSet<MethodInfo>();
            var infos = new List<MemberInfo>();
            foreach (var declaring in chain.Reverse())
                infos.InsertRange(0, MarkedMembers.Any(declaring)
                    ? MarkedMembers.Take(declaring, takenGetters)
                    : MarkedMembers.Fields(declaring));

            var byName = new Dictionary<string, MemberWithMemberInfo>();
            var members = new MemberWithMemberInfo[infos.Count];
            for (var i = 0; i < members.Length; i++)
            {
                var name = Reflection.DeclaringName(infos[i]);
                if (byName.ContainsKey(name)) name = $"{infos[i].DeclaringType?.Name}.{name}";
                members[i] = new MemberWithMemberInfo(infos[i], name);
                byName.Add(name, members[i]);
            }

            return (members, byName);
        }
    }
}
