namespace Fletchwise.Engine.Logging;

/// <param name="Stack">null: nothing was thrown</param>
public sealed record LogLine(LogLevel Level, string Message, string? Stack);
