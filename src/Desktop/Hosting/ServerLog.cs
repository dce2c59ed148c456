using Fletchwise.Engine.Logging;
using Microsoft.Extensions.Logging;
using LogLevel = Microsoft.Extensions.Logging.LogLevel;

namespace Fletchwise.Desktop.Hosting;

/// <summary>What the server tells goes where the game tells it.</summary>
internal sealed class ServerLog(Log log) : ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(LogLevel level) => level >= LogLevel.Information;

    public void Log<TState>(LogLevel level, EventId id, TState state, Exception? exception,
        Func<TState, Exception?, string> format)
    {
        var text = format(state, exception);
        if (level < LogLevel.Warning) log.Info(text);
        else if (level == LogLevel.Warning) log.Warning(text);
        else if (exception is null) log.Error(text);
        else log.Error(text, exception);
    }
}
