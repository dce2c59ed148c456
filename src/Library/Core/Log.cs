using System.Diagnostics;

namespace Lu;

/// <summary>A row of the log table; its class also holds where diagnostic lines and rows go.</summary>
public sealed class Log(long Timestamp, string Log)
{
    // Some rows more than are kept, so that not every row has to trim the table.
    private const int RowsBeforeTrim = 101000;
    private const int RowsKept = 100000;

    /// <summary>Takes every diagnostic line of the library.</summary>
    public static Action<string> Func { get; set; } = Console.WriteLine;

    /// <summary>Null: rows are not kept.</summary>
    public static SQL.Table<Log>? SQLLog { get; set; }

    /// <summary>Milliseconds since 1970. No key: several rows may share one.</summary>
    public long Timestamp { get; } = Timestamp;
    public string log { get; } = Log;

    /// <summary>Adds a row to the table. A failure is traced and never reaches the code that only wanted to log.</summary>
    public static void Write(string log)
    {
        if (SQLLog is not { } table) return;
        lock (table)
        {
            try
            {
                Trace.Write("LuLog:");
                table.Insert(new Log(Lu.ToTimestampMilliseconds(), log)).Execute();
                if (table.ExecuteCount > RowsBeforeTrim) table.Delete.MoreThan(nameof(Timestamp), RowsKept).Execute();
                Trace.WriteLine(log);
            }
            catch (Exception failure)
            {
                Trace.WriteLine(failure);
            }
        }
    }
}
