using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Engine.Application;

/// <summary>What this program is, where its files lie, and what it remembers.</summary>
public sealed class Installation : IDisposable
{
    private const int MostInstances = 9;

    private readonly FileStream? claim; // null: nothing outlives this run

    /// <param name="dataFolder">
    /// null: a new one that goes with the run; a folder that another instance uses gives way to one beside it
    /// </param>
    public Installation(Log log, string? dataFolder = null)
    {
        for (var instance = 1; dataFolder is not null && claim is null && instance <= MostInstances; instance++)
        {
            DataFolder = instance == 1 ? dataFolder : $"{dataFolder}-{instance}";
            claim = Claim(DataFolder);
        }

        if (DataFolder is null || claim is null)
        {
            if (dataFolder is not null) log.Error($"The data folder '{dataFolder}' can't be written: nothing outlives this run");
            DataFolder = Directory.CreateTempSubdirectory("fletchwise-").FullName;
        }

        Store = new Store(Path.Combine(DataFolder, "store.json"), log);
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

    public Store Store { get; }

    public void Dispose()
    {
        if (claim is null)
        {
            Directory.Delete(DataFolder, recursive: true);
            return;
        }

        Store.Flush();
        claim.Dispose();
    }

    private static FileStream? Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return null; }
    }
}
