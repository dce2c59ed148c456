/*
 * Loads a table in steps: LoadCSV reads the installed file, waits a frame and has IsGood parse it
 * through SaveData and the Read of the derived class. If it is good, Keep writes the copy; if not,
 * the copy is parsed in its place. The callback comes only after one of them has filled Rows.
 */
using System.Text;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>
/// A file of rows, one record a line after the title line. A good file leaves a copy behind, which helps out when the next one
/// is damaged.
/// </summary>
public abstract class Table<T, TKey, TRecord> : Singleton<T>, IModule
    where T : Table<T, TKey, TRecord>, new() where TKey : notnull
{
    protected Dictionary<TKey, TRecord> Rows { get; private set; } = [];

    public virtual IEnumerator<Wait> LoadCSV(string fileName, Action callback)
    {
        var files = CSVUtils.GetInstance();
        var fresh = files.LoadFile(files.GetStreamingAssetPath(), fileName);
        yield return Wait.NextFrame;

        if (IsGood(fresh, fileName)) Keep(fresh, fileName);
        else if (!IsGood(files.LoadFile(files.GetPersistentPath(), fileName), fileName)) yield break;
        callback();
    }

    /// <summary>
    /// Rows is replaced only when all lines are read, so a damaged line leaves the former rows
    /// whole. Of two rows with the same key the later one stays.
    /// </summary>
    public void SaveData(string[] lines)
    {
        var rows = new Dictionary<TKey, TRecord>();
        for (var i = 1; i < lines.Length; i++)
        {
            if (string.IsNullOrWhiteSpace(lines[i])) continue;
            try
            {
                // Each comma parts two cells, even between quotes, which is why lists within a
                // cell use a bar.
                var (key, record) = Read(lines[i].Split(','));
                rows[key] = record;
            }
            catch (Exception exception) when (exception is FormatException or OverflowException or IndexOutOfRangeException)
            {
                throw new FormatException($"line {i + 1}: {exception.Message}", exception);
            }
        }

        Rows = rows;
    }

    protected abstract (TKey Key, TRecord Record) Read(string[] cells);

    private bool IsGood([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] string[]? lines, string fileName)
    {
        if (lines is null) return false;
        try { SaveData(lines); }
        catch (FormatException exception)
        {
            Stage.Current.Log.Error($"The table '{fileName}' is damaged, {exception.Message}");
            return false;
        }

        // A file with nothing but its title parses well, yet is refused here.
        return Rows.Count > 0;
    }

    private static void Keep(string[] lines, string fileName)
    {
        var copy = Path.Combine(CSVUtils.GetInstance().GetPersistentPath(), fileName);
        try
        {
            // Written beside the copy and then moved over it, so that a write that breaks off
            // leaves the last good copy intact.
            File.WriteAllLines(copy + ".new", lines, new UTF8Encoding(false));
            File.Move(copy + ".new", copy, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The game has its table all the same.
            Stage.Current.Log.Warning($"No copy of '{fileName}' can be kept: {exception.Message}");
        }
    }
}
