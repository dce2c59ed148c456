using System.Reflection;

namespace Lu;

public abstract partial class SQL
{
    /// <summary>The table named after a record type, with a column for each of its members.</summary>
    public partial class Table<T>(SQL SQL) where T : notnull
    {
        private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

        // Found for each table: a type that cannot start would hide what is wrong with its keys.
        private readonly Serialize.MemberWithMemberInfo? autoIncrement = GetAutoIncrementField();

        public static string Name => typeof(T).Name;
        public static Serialize.MemberWithMemberInfo[] Member { get; }
            = Serialize.ByMember.SerializeMemberInfo(typeof(T)).Members ?? [];

        public static MemberInfo[] PrimaryKey { get; } = [.. GetPrimaryKey()];
        public static MemberInfo[] NonPrimaryKey { get; } = [.. GetNonPrimaryKey()];

        /// <summary>Null: every key is the caller's own.</summary>
        public static Serialize.MemberWithMemberInfo? AutoIncrementField => GetAutoIncrementField();

        public SQL SQL { get; } = SQL;

        public virtual CommandSelect Select => new(this);
        public CommandDelete Delete => new CommandExecuteNonQuery(this).Delete;
        public long ExecuteCount => Select.ExecuteCount();

        public CommandInsert Insert(T values) => new CommandExecuteNonQuery(this).Insert(values);

        /// <summary>The members that carry the serializer's mark, fields first.</summary>
        public static IEnumerable<MemberInfo> GetMember()
        {
            var fields = typeof(T).GetFields(Instance).Where(field => !Reflection.IsAutoField(field));
            var properties = typeof(T).GetProperties(Instance).Where(property => property is { CanRead: true, CanWrite: true });
            return fields.Concat<MemberInfo>(properties).Where(member => Attribute.IsDefined(member, typeof(Serialize)));
        }

        public static IEnumerable<MemberInfo> GetPrimaryKey() => GetMember().Where(Carries<PrimaryKey>);

        public static IEnumerable<MemberInfo> GetNonPrimaryKey() => GetMember().Where(member => !Carries<PrimaryKey>(member));

        public static Serialize.MemberWithMemberInfo? GetAutoIncrementField()
            => Member.Where(member => Carries<AutoIncrement>(member.Info)).ToArray() switch
            {
                [] => null,
                [var only] => only,
                _ => throw new LuAutoIncrementException("SQL does not support multi-field AutoIncrement"),
            };

        private static bool Carries<TMark>(MemberInfo member) where TMark : Attribute
            => Reflection.DeclaringAttribute<TMark>(member, inherit: false) is not null;
    }
}
