namespace Lu;

public abstract partial class SQL
{
    // A command grows in place, and what it turns into shares its parameters: a chain is built once and run once.
    public partial class Table<T>
    {
        public class Command : CommandSlice
        {
            public Command(Table<T> Table) => this.Table = Table;
            public Command(Command command) : base(command) => Table = command.Table;

            public Table<T> Table { get; }

            // So every step can be the first on a table, too.
            public static implicit operator Command(Table<T> Table) => new(Table);
        }

        public class CommandExecuteNonQuery(Command command) : Command(command)
        {
            public CommandDelete Delete
            {
                get
                {
                    Append($"DELETE FROM {Name}");
                    return new(this);
                }
            }

            public CommandInsert Insert(T values)
            {
                var key = Table.autoIncrement;
                var columns = Member.Where(column => column != key || (long)column.Get(values)! != 0).ToArray();
                if (columns.Length == 0) throw new ArgumentOutOfRangeException(nameof(values), $"{Name} has no column to fill.");
                var names = string.Join(", ", columns.Select(column => column.Name));
                var places = string.Join(',', Enumerable.Repeat('?', columns.Length));
                Append($"INSERT INTO {Name}({names}) VALUES({places})");
                Parameter.AddRange(columns.Select(column => column.Get(values)));
                return new(this);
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

        public sealed class CommandInsert(Command command) : CommandExecuteNonQuery(command);

        public sealed class CommandDelete(Command command) : CommandExecuteNonQuery(command)
        {
            /// <summary>Keeps the rows with the highest values of one column, that many of them.</summary>
            public CommandExecuteNonQuery MoreThan(string orderByParam, int count)
                => Member.Any(column => column.Name == orderByParam)
                    ? Table.SQL.DeleteMoreThan(this, orderByParam, count)
                    : throw new ArgumentException($"{Name} has no column '{orderByParam}'.", nameof(orderByParam));
        }

        // Every step of a select has a type of its own, for what may follow it.
        public class CommandExecuteReader(Command command) : Command(command);

        public class CommandExecuteQuery(Command command) : CommandExecuteReader(command)
        {
            /// <param name="select">Part of the statement as it stands: never text from outside.</param>
            public CommandQueryMulti CommandQuery(string select)
            {
                Command = "SELECT " + select + Command;
                return new(this);
            }
        }

        public class CommandSelectGroupBy(Command command) : CommandExecuteQuery(command)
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

        public class CommandSelectWhere(Command command) : CommandSelectGroupBy(command);

        public sealed class CommandSelect(Table<T> Table) : CommandSelectWhere(new Command(Table) { Command = $" FROM {Name}" });

        public class CommandQuery(Command command) : Command(command);

        public sealed class CommandQueryMulti(Command command) : CommandQuery(command);
    }
}
