using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// A folder with a server's records on a disk that refuses them a single access, whoever asks for it. On Linux only.
/// </summary>
public sealed class StumblingRecordFile : IDisposable
{
    public const int InputOutputError = 5;
    public const int NoSpaceLeft = 28;

    // In the database's table of what a system can do.
    private const int PlaceOfOpen = 40, PlaceOfSet = 144, PlaceOfGet = 152;

    // In a file of the database, and in the table of what can be done with it.
    private const int PlaceOfNumber = 24, PlaceOfSync = 40, BytesOfTable = 152;

    private const int SetLock = 6, Unlock = 2, SyncFailed = 1034;

    // There is one database library for the whole process, and one table.
    private static readonly ConcurrentDictionary<string, StumblingRecordFile> disks = [];
    private static readonly ConcurrentDictionary<int, StumblingRecordFile?> files = []; // by their numbers
    private static readonly ConcurrentDictionary<nint, nint> tables = []; // those with a sync of ours, by the real ones
    private static readonly List<Delegate> own = []; // the library holds on to them, too

    private readonly string folder;
    private int left = int.MaxValue;

    static StumblingRecordFile()
    {
        foreach (var name in (string[])["open", "pread", "pwrite", "ftruncate", "unlink", "fcntl"]) Replace(name);
        ReplaceSync();
    }

    /// <param name="folder">nothing in it is open yet</param>
    public StumblingRecordFile(string folder) => disks[this.folder = folder] = this;

    private delegate nint Call(nint one, nint two, nint three, nint four);

    private delegate int OpenFile(nint system, nint name, nint file, int flags, nint outFlags);

    private delegate int SyncFile(nint file, int flags);

    private delegate nint Get(nint system, [MarshalAs(UnmanagedType.LPStr)] string name);

    private delegate int Set(nint system, [MarshalAs(UnmanagedType.LPStr)] string name, nint call);

    /// <summary>So many still succeed, and the next one doesn't. Below zero: it came so far.</summary>
    public int AccessesLeft { get => Volatile.Read(ref left); set => Volatile.Write(ref left, value); }

    /// <summary>Other calls neither fail nor count.</summary>
    public Predicate<string> Concerns { get; init; } = static _ => true;

    /// <summary>What happens then, to which call: it tells the system's number for the fault.</summary>
    public Func<string, int> Fault { get; init; } = static _ => InputOutputError;

    /// <summary>Nothing works on it any more.</summary>
    public bool IsGone { get; set; }

    public void Dispose() => disks.TryRemove(folder, out _);

    private static StumblingRecordFile? DiskOf(nint path)
    {
        var name = Marshal.PtrToStringUTF8(path) ?? "";
        return disks.Values.FirstOrDefault(disk => name.StartsWith(disk.folder, StringComparison.Ordinal));
    }

    private static void Replace(string name)
    {
        var system = FindSystem(0);
        var real = Marshal.GetDelegateForFunctionPointer<Call>(Function<Get>(system, PlaceOfGet)(system, name));
        Call call = (one, two, three, four) =>
        {
            var disk = name is "open" or "unlink" ? DiskOf(one) : files.GetValueOrDefault((int)one);
            var isHarmless = name == "fcntl" && ((int)two != SetLock || Marshal.ReadInt16(three) == Unlock);
            if (disk is not null && !isHarmless && disk.FaultOf(name) is not 0 and var fault)
            {
                Marshal.SetLastSystemError(fault);
                return -1;
            }

            var result = real(one, two, three, four);
            var error = Marshal.GetLastSystemError();
            if (name == "open") files[(int)result] = disk;
            Marshal.SetLastSystemError(error);
            return result;
        };
        own.Add(call);
        Function<Set>(system, PlaceOfSet)(system, name, Marshal.GetFunctionPointerForDelegate(call));
    }

    /// <summary>It is in no table of the system's calls: only in that of each file.</summary>
    private static void ReplaceSync()
    {
        var system = FindSystem(0);
        var realOpen = Function<OpenFile>(system, PlaceOfOpen);
        OpenFile open = (self, name, file, flags, outFlags) =>
        {
            var result = realOpen(self, name, file, flags, outFlags);
            if (Marshal.ReadIntPtr(file) is not 0 and var table)
                Marshal.WriteIntPtr(file, tables.GetOrAdd(table, static real => WithSync(real)));
            return result;
        };
        own.Add(open);
        Marshal.WriteIntPtr(system, PlaceOfOpen, Marshal.GetFunctionPointerForDelegate(open));
    }

    private static nint WithSync(nint table)
    {
        var real = Function<SyncFile>(table, PlaceOfSync);
        SyncFile sync = (file, flags)
            => files.GetValueOrDefault(Marshal.ReadInt32(file, PlaceOfNumber))?.FaultOf("sync") is null or 0
            ? real(file, flags)
            : SyncFailed;
        lock (own) own.Add(sync);
        var copy = Marshal.AllocHGlobal(BytesOfTable);
        for (var place = 0; place < BytesOfTable; place += nint.Size)
            Marshal.WriteIntPtr(copy, place, Marshal.ReadIntPtr(table, place));
        Marshal.WriteIntPtr(copy, PlaceOfSync, Marshal.GetFunctionPointerForDelegate(sync));
        return copy;
    }

    private static T Function<T>(nint table, int place)
        => Marshal.GetDelegateForFunctionPointer<T>(Marshal.ReadIntPtr(table, place));

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_find")]
    private static extern nint FindSystem(nint name);

    private int FaultOf(string call)
    {
        // Whoever finds a file locked waits for a long time.
        if (IsGone) return call == "fcntl" ? 0 : InputOutputError;
        return Concerns(call) && Interlocked.Decrement(ref left) == -1 ? Fault(call) : 0;
    }
}
