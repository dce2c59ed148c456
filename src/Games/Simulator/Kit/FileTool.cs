using System.Text.Json.Nodes;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

public static class FileTool
{
    /// <summary>null: there is no such file, or it is broken</summary>
    public static JsonNode? ReadJson(string path)
    {
        if (!File.Exists(path)) return null;
        try { return JsonNode.Parse(File.ReadAllText(path)); }
        catch (Exception exception)
        {
            Stage.Current.Log.Error($"'{path}' can't be read", exception);
            return null;
        }
    }
}
