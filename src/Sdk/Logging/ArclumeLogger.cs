using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Logging;

/// <summary>The SDK's own lines in the log, each under the name of its class. Silent until it is switched on.</summary>
public sealed class ArclumeLogger(Log log)
{
    private static readonly Slot<ArclumeLogger> own = new(static () => new ArclumeLogger(Stage.Current.Log));

    /// <summary>Of the game that runs.</summary>
    public static ArclumeLogger ins => own.Value;

    public bool isDebug { get; set; }

    public void Log(object context, string message)
    {
        if (isDebug) log.Info(Line(context, message));
    }

    public void LogWarning(object context, string message)
    {
        if (isDebug) log.Warning(Line(context, message));
    }

    public void LogError(object context, string message)
    {
        if (isDebug) log.Error(Line(context, message));
    }

    private static string Line(object context, string message) => $"[{context.GetType().Name}] {message}";
}
