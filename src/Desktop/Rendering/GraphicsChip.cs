/*
 * Looks up OpenGL functions at run time, keeps them as raw function pointers, and asks the driver
 * what it can do. The constructor does both, so an OpenGL context has to be current by then. Its
 * results steer the callers: SmoothTarget makes renderbuffers only where MostSamples allows at
 * least two samples. Timing goes from MakeTimeQuery through BeginTime and EndTime to
 * FindMilliseconds, which may have to be asked again in later frames.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The few OpenGL functions that raylib does not pass on.</summary>
internal sealed unsafe class GraphicsChip
{
    // From the OpenGL registry.
    private const uint Renderer = 0x1F01, MaxSamples = 0x8D57, Renderbuffer = 0x8D41;
    private const uint TimeElapsed = 0x88BF, QueryResult = 0x8866, QueryResultAvailable = 0x8867;

    /// <summary>
    /// Matched anywhere in the driver's name and regardless of case, since drivers add details:
    /// "llvmpipe (LLVM, 256 bits)" counts as software.
    /// </summary>
    private static readonly string[] SoftwareRenderers =
        ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic", "Basic Render"];

    /// <summary>
    /// Find gives 0 for a function that the system lacks, which leaves a null pointer here, and
    /// calling one would crash. Hence the checks before use, or the values 0 that keep callers
    /// away.
    /// </summary>
    private readonly delegate* unmanaged<int, uint*, void> genRenderbuffers;
    private readonly delegate* unmanaged<int, uint*, void> deleteRenderbuffers;
    private readonly delegate* unmanaged<uint, uint, void> bindRenderbuffer;
    private readonly delegate* unmanaged<uint, int, uint, int, int, void> renderbufferStorageMultisample;
    private readonly delegate* unmanaged<uint, void> drawBuffer;
    private readonly delegate* unmanaged<uint, void> readBuffer;
    private readonly delegate* unmanaged<int, uint*, void> genQueries;
    private readonly delegate* unmanaged<uint, uint, void> beginQuery;
    private readonly delegate* unmanaged<uint, void> endQuery;
    private readonly delegate* unmanaged<uint, uint, uint*, void> getQueryObject;

    /// <param name="countsSoftware">whether a renderer without a chip may smooth edges too, slow as it is</param>
    public GraphicsChip(bool countsSoftware)
    {
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        bindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer");
        renderbufferStorageMultisample =
            (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample");
        drawBuffer = (delegate* unmanaged<uint, void>)Find("glDrawBuffer");
        readBuffer = (delegate* unmanaged<uint, void>)Find("glReadBuffer");
        genQueries = (delegate* unmanaged<int, uint*, void>)Find("glGenQueries");
        beginQuery = (delegate* unmanaged<uint, uint, void>)Find("glBeginQuery");
        endQuery = (delegate* unmanaged<uint, void>)Find("glEndQuery");
        getQueryObject = (delegate* unmanaged<uint, uint, uint*, void>)Find("glGetQueryObjectuiv");
        var getString = (delegate* unmanaged<uint, byte*>)Find("glGetString");
        var getInteger = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
        // Leaving here keeps IsSoftware false and MostSamples 0, so that SmoothTarget never asks
        // for a multisampled buffer.
        if (getString == null || getInteger == null || renderbufferStorageMultisample == null) return;

        var name = Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
        IsSoftware = SoftwareRenderers.Any(software => name.Contains(software, StringComparison.OrdinalIgnoreCase));
        // MostSamples stays 0, which turns smoothing off, while IsSoftware is already set.
        if (IsSoftware && !countsSoftware) return;
        int samples;
        getInteger(MaxSamples, &samples);
        MostSamples = samples;
    }

    /// <summary>There is no chip: the processor draws.</summary>
    public bool IsSoftware { get; }

    /// <summary>
    /// How many samples it takes for each pixel, to smooth edges; 0: it is no real chip, and each costs a picture.
    /// </summary>
    public int MostSamples { get; }

    /// <summary>
    /// The caller owns the buffer and gives it back through DeleteRenderbuffer. Storage goes to
    /// whichever buffer is bound, so binding comes first; binding 0 afterwards keeps later calls
    /// from changing this one.
    /// </summary>
    public uint MakeRenderbuffer(int samples, uint format, int width, int height)
    {
        uint buffer;
        genRenderbuffers(1, &buffer);
        bindRenderbuffer(Renderbuffer, buffer);
        renderbufferStorageMultisample(Renderbuffer, samples, format, width, height);
        bindRenderbuffer(Renderbuffer, 0);
        return buffer;
    }

    /// <summary>
    /// The parameter lies on the stack, so its address can be passed on without pinning.
    /// </summary>
    public void DeleteRenderbuffer(uint buffer) => deleteRenderbuffers(1, &buffer);

    /// <summary>
    /// The framebuffer in use holds distances only. Strict drivers take none without colours until they are told so.
    /// </summary>
    public void LeaveOutColor()
    {
        const uint none = 0;
        // Both calls change the framebuffer that is bound at the moment, so the one with distances
        // must be in use before.
        if (drawBuffer == null || readBuffer == null) return;
        drawBuffer(none);
        readBuffer(none);
    }

    /// <summary>For the time that drawing takes. 0: the driver doesn't tell it.</summary>
    public uint MakeTimeQuery()
    {
        // OpenGL never gives out 0 as the name of a query, so it can stand for "none" here. All
        // four functions are checked at once, and a query other than 0 therefore means that the
        // methods below can be called.
        if (genQueries == null || beginQuery == null || endQuery == null || getQueryObject == null) return 0;
        uint query;
        genQueries(1, &query);
        return query;
    }

    /// <summary>
    /// Only for a query that MakeTimeQuery made, not for 0. OpenGL allows one running query of this
    /// kind at a time, so EndTime must come before the next BeginTime; it needs no query, since it
    /// ends the running one.
    /// </summary>
    public void BeginTime(uint query) => beginQuery(TimeElapsed, query);

    public void EndTime() => endQuery(TimeElapsed);

    /// <summary>null: what was to be measured isn't drawn yet.</summary>
    public double? FindMilliseconds(uint query)
    {
        uint isThere, nanoseconds;
        // Asking for the result straight away would make the processor wait until the graphics
        // chip is done; asking whether it is there does not.
        getQueryObject(query, QueryResultAvailable, &isThere);
        if (isThere == 0) return null;
        getQueryObject(query, QueryResult, &nanoseconds);
        // From nanoseconds: 16,600,000 become 16.6. The 32 bits hold up to about 4.29 seconds.
        return nanoseconds / 1e6;
    }

    /// <summary>
    /// Gives the address of an OpenGL function, or 0 if the library or the function can't be found.
    /// Exports of the library come first, because on Windows wglGetProcAddress doesn't return the
    /// oldest functions, which opengl32.dll exports itself; newer ones come from the driver through
    /// the finder. The library is not released, so the addresses stay valid.
    /// </summary>
    private static nint Find(string function)
    {
        var (library, finder) = OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", "")
            : ("libGL.so.1", "glXGetProcAddressARB");
        if (!NativeLibrary.TryLoad(library, out var handle)) return 0;
        if (NativeLibrary.TryGetExport(handle, function, out var exported)) return exported;
        if (!NativeLibrary.TryGetExport(handle, finder, out var find)) return 0;
        // The finder expects a C string, and GetBytes adds no end of its own, hence the '\0'. The
        // array is pinned so that the garbage collector can't move it during the call.
        fixed (byte* name = Encoding.ASCII.GetBytes(function + '\0')) return ((delegate* unmanaged<byte*, nint>)find)(name);
    }
}
