using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Storage;

/// <summary>The file of a store, and what locks its secrets. What is damaged in it is kept in a copy.</summary>
internal sealed class StoreFile(string path, Log log, bool isReadOnly)
{
    private readonly PrivateFile file = new(path);
    private bool isSetAside;
    private bool hasFailed;

    public Safe Safe { get; } = new(Path.ChangeExtension(path, "key"));

    /// <summary>The first of the run.</summary>
    public StoreFault Fault { get; private set; } = isReadOnly ? StoreFault.CannotWrite : StoreFault.None;

    /// <returns>null: there is none, or none that can be read</returns>
    public byte[]? Read()
    {
        try { return file.Read(SleepyDisk.TriesAtStart); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Tell(StoreFault.CannotRead, $"Settings can't be read from '{path}': {exception.Message}");
            return null;
        }
    }

    /// <summary>Keeps what stands there now, with all that is damaged in it.</summary>
    public void TellDamage(string what)
    {
        // All that was damaged at the start lies in the first copy of the run.
        if (!isSetAside) isSetAside = TryCopyAside();
        var kept = isSetAside ? "a copy is kept beside it and " : "";
        Tell(StoreFault.Damaged, $"{what} in '{path}' is damaged: {kept}what is left is used");
    }

    /// <summary>From any thread.</summary>
    /// <returns>false: it has to be written again</returns>
    public bool TryWrite(byte[] bytes)
    {
        if (isReadOnly) return true;
        try
        {
            // Where the disk has no room for new settings, the old ones still need the old key.
            SleepyDisk.Ask(() => file.Replace(bytes, beforeSwap: Safe.KeepKey));
            hasFailed = false;
            return true;
        }
        catch (Exception exception)
        {
            // Once: on a full disk every slider that moves would say it again.
            if (!hasFailed)
                Tell(StoreFault.CannotWrite,
                    $"Settings can't be saved to '{path}' and are lost when the game ends: {exception.Message}");
            hasFailed = true;
            return false;
        }
    }

    private bool TryCopyAside()
    {
        try
        {
            file.SetAside("broken", File.Copy);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return false; }
    }

    private void Tell(StoreFault fault, string message)
    {
        if (Fault == StoreFault.None) Fault = fault;
        log.Error(message);
    }
}
