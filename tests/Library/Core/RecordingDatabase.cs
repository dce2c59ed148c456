using System.Data;
using System.Reflection;
using Lu;

namespace Fletchwise.Library.Tests.Core;

/// <summary>Stands in for a database: it keeps every statement with its values and has as many rows as it is told.</summary>
internal sealed class RecordingDatabase() : SQL(Part.Of<IDbConnection>())
{
    public long Rows { set => ((Part)Connection).Answer = value; }
    public List<string> Statements => ((Part)Connection).Statements;

    protected override Table<T>.CommandExecuteNonQuery DeleteMoreThan<T>(
        Table<T>.CommandDelete CommandDelete, string orderByParam, int count)
    {
        CommandDelete.Command += $" beyond the newest {count} by {orderByParam}";
        return CommandDelete;
    }

    /// <summary>Plays every interface of the connection, with what is set as its only behaviour.</summary>
    private class Part : DispatchProxy
    {
        private readonly Dictionary<string, object?> set = [];
        private readonly List<object?> values = [];

        public List<string> Statements { get; private set; } = [];
        public object? Answer { get; set; }
        private Part? Owner { get; set; }

        public static T Of<T>(Part? owner = null) where T : class
        {
            var part = Create<T, Part>();
            ((Part)(object)part).Owner = owner;
            return part;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch (method?.Name)
            {
                case nameof(IDbConnection.CreateCommand): return Of<IDbCommand>(this);
                case nameof(IDbCommand.CreateParameter): return Of<IDbDataParameter>(this);
                case "get_Parameters": return Of<IDataParameterCollection>(this);
                case "Add":
                    Owner?.values.Add(((IDataParameter?)arguments?[0])?.Value);
                    return 0;
                case nameof(IDbCommand.ExecuteNonQuery) or nameof(IDbCommand.ExecuteScalar):
                    Owner?.Statements.Add(string.Join(" | ", values.Prepend(set["CommandText"])));
                    return method.ReturnType == typeof(int) ? 1 : Owner?.Answer;
                case { } setter when setter.StartsWith("set_"):
                    set[setter[4..]] = arguments?[0];
                    return null;
                case { } getter when getter.StartsWith("get_"): return set[getter[4..]];
                default: return null;
            }
        }
    }
}
