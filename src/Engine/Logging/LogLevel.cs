/*
 * Ranks log lines; Log adds those of level Error to ErrorCount.
 */
namespace Fletchwise.Engine.Logging;

public enum LogLevel { Info, Warning, Error }
