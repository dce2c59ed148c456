using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Logging;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Takes raylib's messages over into our log. raylib knows only one receiver for the whole program.</summary>
internal static unsafe class RaylibMessages
{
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
        // Whoever compiles a shader tells of the fault, once and with the shader's name.
        if (message.StartsWith("SHADER:", StringComparison.Ordinal)) ShaderFault += message["SHADER:".Length..].Trim() + " ";
        else if ((TraceLogLevel)level >= TraceLogLevel.Error) log?.Error(message);
        else log?.Warning(message);
    }
}
