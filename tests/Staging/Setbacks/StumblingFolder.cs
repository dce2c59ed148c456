using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// A folder on a disk that makes trouble at one access: to open, read, write, lock, rename, delete, look. It counts what this
/// process does with the files of .NET, on any thread; a database has its own way to its file, see
/// <see cref="StumblingRecordFile"/>. One at a time, and on Linux only.
/// </summary>
public sealed class StumblingFolder : IDisposable
{
    public const int NoRights = 13;
    private const int InputOutputError = 5, NoSpace = 28;
    private const int ReadAndWrite = 3; // as the system counts rights to memory
    private const int AccessesOfAMoment = 12;

    // Where a path stands among what a call is given; the others are given a file that is open.
    private static readonly Dictionary<string, int> PlacesOfPath = new()
    {
        ["open64"] = 0, ["unlink"] = 0, ["rename"] = 0, ["link"] = 0, ["mkdir"] = 0, ["opendir"] = 0, ["chmod"] = 0,
        ["access"] = 0, ["__xstat64"] = 1, ["__lxstat64"] = 1,
    };

    private static readonly string[] CallsOnOpenFiles =
        ["read", "write", "pread64", "pwrite64", "pwritev64", "ftruncate64", "fallocate64", "fsync", "flock"];

    private static readonly ConcurrentDictionary<nint, StumblingFolder?> Open = [];
    private static readonly Call[] Own = [.. PlacesOfPath.Keys.Concat(CallsOnOpenFiles).Select(Replace)];
    private static volatile StumblingFolder? sole; // null: all is well

    private readonly string path;
    private readonly DiskTrouble trouble;
    private readonly int step;
    private int count;

    /// <param name="step">the access at which it begins; null: all is well</param>
    public StumblingFolder(string path, DiskTrouble trouble, int? step)
    {
        (this.path, this.trouble, this.step) = (path, trouble, step ?? int.MaxValue);
        GC.KeepAlive(Own);
        sole = this;
    }

    /// <summary>What it says when it refuses, as the system counts errors.</summary>
    public int Refusal { get; init; } = InputOutputError;

    /// <summary>So many accesses there were.</summary>
    public int Count => Volatile.Read(ref count);

    public bool IsReached => Count > step;

    /// <summary>From then on all is well.</summary>
    public bool IsOver { get; set; }

    /// <summary>Nothing that the game still does counts.</summary>
    public bool IsDead => trouble == DiskTrouble.Death && IsReached && !IsOver;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl, SetLastError = true)]
    private delegate nint Call(nint one, nint two, nint three, nint four);

    public void Dispose() => sole = null;

    /// <summary>Nothing can be written now.</summary>
    public bool IsFull => trouble == DiskTrouble.Full && IsReached && !IsOver;

    /// <returns>the system's number of an error; 0: none</returns>
    private int Refuse(string call)
    {
        var late = Interlocked.Increment(ref count) - 1 - step;
        if (late < 0 || IsOver) return 0;
        return trouble switch
        {
            DiskTrouble.Once when late > 0 => 0,
            DiskTrouble.Moment when late >= AccessesOfAMoment => 0,
            DiskTrouble.Full => call is "write" or "pwrite64" ? NoSpace : 0,
            _ => Refusal,
        };
    }

    /// <summary>Puts an own function where .NET's library for files finds that of the system.</summary>
    private static Call Replace(string name)
    {
        var address = NativeLibrary.GetExport(NativeLibrary.Load("libc.so.6"), name);
        var real = Marshal.GetDelegateForFunctionPointer<Call>(address);
        var place = PlacesOfPath.GetValueOrDefault(name, -1);
        Call own = (one, two, three, four) =>
        {
            var folder = place < 0 ? Open.GetValueOrDefault(one) : Of(Marshal.PtrToStringUTF8(place == 0 ? one : two)!);
            if (folder is not null && folder == sole && folder.Refuse(name) is > 0 and var error)
            {
                Marshal.SetLastSystemError(error);
                return -1;
            }

            var result = real(one, two, three, four);
            if (name == "open64") Open[result] = folder;
            Marshal.SetLastSystemError(Marshal.GetLastPInvokeError());
            return result;
        };
        foreach (var line in File.ReadAllLines("/proc/self/maps"))
        {
            if (!line.EndsWith("/libSystem.Native.so", StringComparison.Ordinal) || line.Split(' ')[1].Contains('x')) continue;
            var ends = line.Split(' ')[0].Split('-').Select(static end => nint.Parse(end, NumberStyles.HexNumber)).ToArray();
            for (var at = ends[0]; at < ends[1]; at += nint.Size)
            {
                if (Marshal.ReadIntPtr(at) != address) continue;
                _ = Protect(ends[0], ends[1] - ends[0], ReadAndWrite);
                Marshal.WriteIntPtr(at, Marshal.GetFunctionPointerForDelegate(own));
            }
        }

        return own;
    }

    private static StumblingFolder? Of(string file)
        => sole is { } folder && file.StartsWith(folder.path, StringComparison.Ordinal) ? folder : null;

    [DllImport("libc", EntryPoint = "mprotect")]
    private static extern int Protect(nint start, nint length, int rights);
}
