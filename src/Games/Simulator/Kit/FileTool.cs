/*
 * Reads a JSON file through SleepyDisk and turns an exception, from reading or from parsing, into
 * a logged error and null.
 */
using System.Text.Json.Nodes;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Games.Simulator.Kit;

public static class FileTool
{
    /// <summary>null: there is no such file, or it is broken</summary>
    public static JsonNode? ReadJson(string path)
    {
        // No text gives null without a log entry, and so does a file that holds just the JSON word
        // null.
        try { return SleepyDisk.Read(path, File.ReadAllText) is { } text ? JsonNode.Parse(text) : null; }
        catch (Exception exception)
        {
            Stage.Current.Log.Error($"'{path}' can't be read", exception);
            return null;
        }
    }
}
