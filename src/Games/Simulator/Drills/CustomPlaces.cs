using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// Places for targets, as a player writes them into a file: the <see cref="Example"/> is one 10 m ahead, 2 m to the right and
/// 0.5 m up.
/// </summary>
public static class CustomPlaces
{
    private const string Example = """[{ "x": 2, "y": 0.5, "z": 10 }]""";

    /// <summary>The setting that names the file.</summary>
    public const string PathKey = "CustomizeTrainConfigPath";

    /// <summary>Its name beside the player's other data, unless the setting names another one.</summary>
    public const string FileName = "ShotSimulatorCustomizeTrainConfig.json";

    /// <summary>Whatever the file says: a hall has no room for more.</summary>
    public const int Most = 60;

    public static string FilePath => Stage.Current.Store.Text(PathKey) is { Length: > 0 } chosen
        ? chosen
        : Path.Combine(Stage.Current.Installation.DataFolder, FileName);

    /// <summary>Where they are to be written, and how: for whoever has none yet.</summary>
    public static object[] Help => [FilePath, Example];

    /// <summary>In the order of the file. What is no place is left out.</summary>
    public static IReadOnlyList<Vector3> Read()
    {
        var places = new List<Vector3>();
        if (FileTool.ReadJson(FilePath) is not JsonArray entries)
        {
            Stage.Current.Log.Warning($"'{FilePath}' has no list of places for targets");
            return places;
        }

        foreach (var entry in entries)
        {
            if (places.Count == Most) break;
            if (Read(entry, "x") is { } x && Read(entry, "y") is { } y && Read(entry, "z") is { } z) places.Add(new(x, y, z));
        }

        if (places.Count < entries.Count)
            Stage.Current.Log.Warning($"Of {entries.Count} places in '{FilePath}', {places.Count} are used");
        return places;
    }

    /// <returns>null: it is no number, or without end</returns>
    private static float? Read(JsonNode? place, string axis)
        => place is JsonObject members && members[axis] is JsonValue value
            && value.GetValueKind() is JsonValueKind.Number or JsonValueKind.String
            && float.TryParse(value.ToString(), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && float.IsFinite(number) ? number : null;
}
