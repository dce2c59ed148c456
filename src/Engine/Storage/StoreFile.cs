using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Storage;

/// <summary>
/// The file of a store. What the game can't read is never written over: it is set aside, for somebody to save by hand.
/// </summary>
internal sealed class StoreFile(string path, Log log, bool isReadOnly)
{
    // A virus scanner or a sleepy network disk holds a file back for no longer.
    internal const int Tries = 8;
    private const int PauseMilliseconds = 50;

    private bool isUnread;
    private bool isSetAside;
    private bool hasFailed;

    /// <summary>The first of the run.</summary>
    public StoreFault Fault { get; private set; } = isReadOnly ? StoreFault.CannotWrite : StoreFault.None;

    /// <returns>null: there is none, or none that can be read</returns>
    public byte[]? Read()
    {
        try { return Patiently(() => File.ReadAllBytes(path)); }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException) { return null; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            isUnread = true;
            Tell(StoreFault.CannotRead, $"Settings can't be read from '{path}': {exception.Message}");
            return null;
        }
    }

    /// <summary>Keeps what stands there now, with all that is damaged in it.</summary>
    public void TellDamage(string what)
    {
        // All that was damaged at the start lies in the first copy of the run.
        if (!isSetAside) isSetAside = TrySetAside("broken", File.Copy);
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
            if (isUnread && !TrySetAside("unread", File.Move)) throw new IOException("The old file can't be moved away");
            isUnread = false;
            Patiently(() =>
            {
                PrivateFile.Replace(path, bytes);
                return true;
            });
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

    internal static T Patiently<T>(Func<T> work, int tries = Tries)
    {
        for (var left = tries; ; left--)
        {
            try { return work(); }
            // Windows calls it a lack of rights when somebody reads what is to be replaced.
            catch (Exception failure) when (left > 1 && failure is UnauthorizedAccessException
                or IOException and not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    /// <summary>Under a name of its own: the next damage doesn't replace it.</summary>
    private bool TrySetAside(string why, Action<string, string> bring)
    {
        try
        {
            var aside = $"{path}.{why}";
            for (var number = 2; File.Exists(aside); number++) aside = $"{path}.{why}-{number}";
            if (File.Exists(path)) bring(path, aside);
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
