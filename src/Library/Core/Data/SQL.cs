using System.Data;

namespace Lu;

/// <summary>
/// Runs commands with positional parameters on one connection: its driver has to take a "?" without a name, which
/// Microsoft.Data.Sqlite doesn't. A back end adds its own dialect.
/// </summary>
public abstract partial class SQL(IDbConnection connection)
{
    private readonly IDbCommand command = connection.CreateCommand(); // only makes parameters

    /// <summary>Also the lock that executions wait for.</summary>
    public IDbConnection Connection => connection;

    /// <summary>Completes the delete so that the rows with the highest values of one column stay.</summary>
    /// <param name="orderByParam">Always the name of a column of the table.</param>
    /// <param name="count">How many rows stay.</param>
    protected internal abstract Table<T>.CommandExecuteNonQuery DeleteMoreThan<T>(
        Table<T>.CommandDelete CommandDelete, string orderByParam, int count) where T : notnull;

    public IDbCommand CreateCommand(CommandSlice Command)
    {
        var created = connection.CreateCommand();
        foreach (var value in Command.Parameter) created.Parameters.Add(CreateParameter(value));
        created.CommandText = Command.Command;
        return created;
    }

    public IDbDataParameter CreateParameter(object? value, string? name = null)
    {
        var parameter = command.CreateParameter();
        parameter.Value = value ?? DBNull.Value;
        parameter.ParameterName = name;
        return parameter;
    }

    [AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
    public sealed class PrimaryKey : Attribute;

    /// <summary>A 64-bit key that the database assigns while its value is 0.</summary>
    [AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
    public sealed class AutoIncrement : Attribute;

    public sealed class LuAutoIncrementException(string? message = null) : Exception(message);

    /// <summary>The text built so far, and the values of its placeholders in order.</summary>
    public class CommandSlice(string? Command = null, List<object?>? Parameter = null)
    {
        /// <summary>Begins with the text that the other has now, and shares its list of values.</summary>
        public CommandSlice(CommandSlice? slice) : this(slice?.Command, slice?.Parameter) { }

        public string Command { get; set; } = Command ?? "";
        public List<object?> Parameter { get; } = Parameter ?? [];

        public IEnumerable<object?> GetParameters() => Parameter;

        public override string ToString() => Command;
    }
}
