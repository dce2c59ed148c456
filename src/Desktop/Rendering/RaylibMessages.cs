using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Logging;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Takes raylib's messages over into our log. raylib knows only one receiver for the whole program.</summary>
internal static unsafe class RaylibMessages
{
    // GLFW's own numbers: there is no OpenGL at all, and none that is new enough.
    private static readonly string[] noWindow =
        ["GLFW: Failed to initialize", "GLFW: Error: 65542 ", "GLFW: Error: 65543 "];

    private static Log? log;

    /// <summary>What was wrong with the shader compiled last.</summary>
    public static string ShaderFault { get; set; } = "";

    public static void SendTo(Log receiver)
    {
        log = receiver;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Receive);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Receive(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        // raylib would go on without a window, and crash.
        if (Array.Exists(noWindow, start => message.StartsWith(start, StringComparison.Ordinal)))
        {
            log?.Error("No window can be opened here: the game needs a display and OpenGL 3.3.");
            Environment.Exit(1);
        }

        // Whoever compiles a shader tells of the fault, once and with the shader's name.
        if (message.StartsWith("SHADER:", StringComparison.Ordinal)) ShaderFault += message["SHADER:".Length..].Trim() + " ";
        else if ((TraceLogLevel)level >= TraceLogLevel.Error) log?.Error(message);
        else log?.Warning(message);
    }
}
