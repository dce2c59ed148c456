namespace Lu;

public abstract partial class SQL
{
    // A command grows in place, and what it turns into shares its parameters: a chain is built once and run once.
    public sealed partial class Table<T>
    {
        public class Command(Table<T> Table, CommandSlice? slice = null) : CommandSlice(slice)
        {
            public Table<T> Table { get; } = Table;
        }

        public class CommandExecuteNonQuery(Table<T> Table, CommandSlice? slice = null) : Command(Table, slice)
        {
            public CommandDelete Delete
            {
                get
                {
                    Append($"DELETE FROM {Name}");
                    return new(Table, this);
                }
            }

            public CommandInsert Insert(T values)
            {
                var key = Table.AutoIncrementField;
                var columns = Member.Where(column => column != key || (long)column.Get(values)! != 0).ToArray();
                if (columns.Length == 0) throw new ArgumentOutOfRangeException(nameof(values), $"{Name} has no column to fill.");
                var names = string.Join(", ", columns.Select(column => column.Name));
                var places = string.Join(',', Enumerable.Repeat('?', columns.Length));
                Append($"INSERT INTO {Name}({names}) VALUES({places})");
                Parameter.AddRange(columns.Select(column => column.Get(values)));
                return new(Table, this);
            }

            public void Execute()
            {
                Command += ";";
                lock (Table.SQL.Connection)
                {
                    using var command = Table.SQL.CreateCommand(this);
                    command.ExecuteNonQuery();
                }
            }

            private void Append(string statement) => Command += Command.Length == 0 ? statement : ";" + statement;
        }

        public sealed class CommandInsert(Table<T> Table, CommandSlice? slice = null) : CommandExecuteNonQuery(Table, slice);

        public sealed class CommandDelete(Table<T> Table, CommandSlice? slice = null) : CommandExecuteNonQuery(Table, slice)
        {
            /// <summary>Keeps the rows with the highest values of one column, that many of them.</summary>
            public CommandExecuteNonQuery MoreThan(string orderByParam, int count)
                => Member.Any(column => column.Name == orderByParam)
                    ? Table.SQL.DeleteMoreThan(this, orderByParam, count)
                    : throw new ArgumentException($"{Name} has no column '{orderByParam}'.", nameof(orderByParam));
        }

        // Every step of a select has a type of its own, for what may follow it.
        public class CommandExecuteReader(Table<T> Table, CommandSlice? slice = null) : Command(Table, slice);

        public class CommandExecuteQuery(Table<T> Table, CommandSlice? slice = null) : CommandExecuteReader(Table, slice)
        {
            /// <param name="select">Part of the statement as it stands: never text from outside.</param>
            protected CommandQueryMulti CommandQuery(string select)
            {
                Command = "SELECT " + select + Command;
                return new(Table, this);
            }
        }

        public class CommandSelectGroupBy(Table<T> Table, CommandSlice? slice = null) : CommandExecuteQuery(Table, slice)
        {
            public CommandQuery CommandQueryCount() => CommandQuery("COUNT(*)");

            public long ExecuteCount()
            {
                lock (Table.SQL.Connection)
                {
                    using var command = Table.SQL.CreateCommand(CommandQueryCount());
                    return (long)command.ExecuteScalar()!;
                }
            }
        }

        public class CommandSelectWhere(Table<T> Table, CommandSlice? slice = null) : CommandSelectGroupBy(Table, slice);

        public sealed class CommandSelect(Table<T> Table) : CommandSelectWhere(Table, new($" FROM {Name}"));

        public class CommandQuery(Table<T> Table, CommandSlice? slice = null) : Command(Table, slice);

        public sealed class CommandQueryMulti(Table<T> Table, CommandSlice? slice = null) : CommandQuery(Table, slice);
    }
}
