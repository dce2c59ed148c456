using System.Security.AccessControl;
using System.Security.Principal;

namespace Fletchwise.Engine.Storage;

/// <summary>
/// A file that holds a player's login: nobody else on the machine may read it. What the game can't read itself is never written
/// over, but set aside.
/// </summary>
internal sealed class PrivateFile(string path)
{
    /// <summary>It is there, but can't be read now.</summary>
    public bool IsUnread { get; private set; }

    /// <returns>null: there is none</returns>
    public byte[]? Read(int tries)
    {
        IsUnread = true;
        var bytes = SleepyDisk.Read(path, File.ReadAllBytes, tries);
        IsUnread = false;
        return bytes;
    }

    /// <summary>For somebody to save by hand, under a name of its own: the next one doesn't replace it.</summary>
    /// <param name="bring">copies or moves it</param>
    public void SetAside(string why, Action<string, string> bring)
    {
        try
        {
            SleepyDisk.Ask(() =>
            {
                var aside = $"{path}.{why}";
                for (var number = 2; File.Exists(aside); number++) aside = $"{path}.{why}-{number}";
                bring(path, aside);
            });
        }
        catch (FileNotFoundException) { /* somebody has taken it away */ }
    }

    /// <summary>
    /// Writes the new file beside the old one and then swaps them, so that a crash or a full disk leaves the old one whole.
    /// </summary>
    /// <param name="beforeSwap">comes only when the disk had room for the new one</param>
    public void Replace(byte[] bytes, Action? beforeSwap = null)
    {
        var next = path + ".new";
        try
        {
            File.Delete(next);
            using (var stream = Create(next))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }

            beforeSwap?.Invoke();
            if (IsUnread) SetAside("unread", File.Move);
            IsUnread = false;
            File.Move(next, path, overwrite: true);
        }
        catch
        {
            File.Delete(next);
            throw;
        }
    }

    private static FileStream Create(string path)
    {
        if (!OperatingSystem.IsWindows())
            return new FileStream(path, new FileStreamOptions
            {
                Mode = FileMode.CreateNew,
                Access = FileAccess.Write,
                UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            });

        var mine = new FileSecurity();
        mine.SetAccessRuleProtection(isProtected: true, preserveInheritance: false);
        mine.AddAccessRule(new FileSystemAccessRule(
            WindowsIdentity.GetCurrent().User!, FileSystemRights.FullControl, AccessControlType.Allow));
        return new FileInfo(path).Create(
            FileMode.CreateNew, FileSystemRights.Write, FileShare.None, bufferSize: 4096, FileOptions.None, mine);
    }
}
