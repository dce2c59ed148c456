using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Engine.Application;

/// <summary>What this program is, where its files lie, and what it remembers.</summary>
public sealed class Installation : IDisposable
{
    private const int MostInstances = 9;

    // What Windows, Linux and macOS say of a file that another program holds.
    private static readonly int[] inUse = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream? claim; // null: the folder can't be written, or goes with the run
    private readonly bool isPassing; // nothing outlives this run

    /// <param name="dataFolder">
    /// null: a new one that goes with the run; a folder that another instance uses gives way to one beside it
    /// </param>
    public Installation(Log log, string? dataFolder = null)
    {
        for (var instance = 1; dataFolder is not null && DataFolder is null && instance <= MostInstances; instance++)
        {
            // Whole, whatever the player has written: a browser doesn't know where the game was started.
            var folder = Path.GetFullPath(instance == 1 ? dataFolder : $"{dataFolder}-{instance}");
            try
            {
                claim = SleepyDisk.Ask(() => Claim(folder), SleepyDisk.TriesAtStart);
                if (claim is null) log.Info($"Another game uses the data folder '{folder}'");
                else DataFolder = folder;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                log.Error($"The data folder '{folder}' can't be written, and what changes is lost: {exception.Message}");
                DataFolder = folder;
            }
        }

        isPassing = DataFolder is null;
        if (isPassing && dataFolder is not null) log.Error($"Too many games use '{dataFolder}': nothing outlives this one");
        DataFolder ??= Directory.CreateTempSubdirectory("fletchwise-").FullName;
        Store = new Store(isPassing ? null : Path.Combine(DataFolder, "store.json"), log, isReadOnly: claim is null);
    }

    /// <summary>Where the system keeps the data of programs.</summary>
    public static string UsualDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Fletchwise");

    public string Identifier { get; init; } = "com.qtrvalp.Fletchwise";

    public string Version { get; init; } = typeof(Installation).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>What came with the program; read only.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "resources");

    /// <summary>To write in; belongs to this instance alone.</summary>
    public string DataFolder { get; }

    /// <summary>For what the game writes to be read in a browser.</summary>
    public string PagesFolder => Path.Combine(DataFolder, "pages");

    public Store Store { get; }

    public void Dispose()
    {
        Store.Flush();
        claim?.Dispose();
        // Another thread may still be writing there.
        if (isPassing) SleepyDisk.Ask(() => Directory.Delete(DataFolder, recursive: true));
    }

    /// <returns>null: another instance uses it</returns>
    private static FileStream? Claim(string folder)
    {
        Directory.CreateDirectory(folder);
        try { return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None); }
        catch (IOException taken) when (inUse.Contains(taken.HResult)) { return null; }
    }
}
