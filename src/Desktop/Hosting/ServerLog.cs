using Fletchwise.Engine.Logging;
using Microsoft.Extensions.Logging;

namespace Fletchwise.Desktop.Hosting;

/// <summary>What the server tells goes where the game tells it.</summary>
internal sealed class ServerLog(Log log) : ILogger
{
    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public bool IsEnabled(Microsoft.Extensions.Logging.LogLevel level) => level >= Microsoft.Extensions.Logging.LogLevel.Information;

    public void Log<TState>(Microsoft.Extensions.Logging.LogLevel level, EventId id, TState state, Exception? exception,
        Func<TState, Exception?, string> format)
    {
        var text = format(state, exception);
        if (level < Microsoft.Extensions.Logging.LogLevel.Warning) log.Info(text);
        else if (level == Microsoft.Extensions.Logging.LogLevel.Warning) log.Warning(text);
        else if (exception is null) log.Error(text);
        else log.Error(text, exception);
    }
}
