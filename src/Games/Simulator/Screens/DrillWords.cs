/*
 * Gives drill types their text keys and icons, and difficulty levels their text keys. Types sets
 * the order in which TypeEntries lists them, while the levels keep the order of their array.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What the headings of drills, and how hard they are, are called.</summary>
public static class DrillWords
{
    /// <summary>
    /// The number of a DifficultyType is the index here, so both must keep the same order; a level
    /// without a key would throw in KeyOf.
    /// </summary>
    private static readonly string[] levels = ["train_level_recruit", "train_level_vanguard", "train_level_elite"];

    /// <summary>In the order of the list.</summary>
    public static IReadOnlyList<TrainType> Types { get; } =
    [
        TrainType.Accuracy, TrainType.Cognition, TrainType.Reaction, TrainType.Perceive, TrainType.Speed, TrainType.Track,
        TrainType.Customize,
    ];

    /// <summary>
    /// Made anew at each reading, as Levels is, so two readings don't share their entries.
    /// </summary>
    public static Entry[] TypeEntries => [.. Types.Select(static type => new Entry(KeyOf(type)) { Icon = SignOf(type) })];

    public static Entry[] Levels => Array.ConvertAll(levels, static key => new Entry(key));

    public static string KeyOf(DifficultyType level) => levels[(int)level];

    /// <summary>
    /// Customize takes the last case, and so would a new type: it needs a case here and in SignOf,
    /// and a place in Types to be listed.
    /// </summary>
    public static string KeyOf(TrainType type) => type switch
    {
        TrainType.Cognition => "train_type_awareness",
        TrainType.Reaction => "train_type_flicks",
        TrainType.Perceive => "train_type_aculty",
        TrainType.Accuracy => "train_type_marksmanship",
        TrainType.Speed => "train_type_reflexes",
        TrainType.Track => "train_type_trace",
        _ => "train_type_custom",
    };

    public static Icon SignOf(TrainType type) => type switch
    {
        TrainType.Cognition => Icons.Eye,
        TrainType.Reaction => Icons.Timer,
        TrainType.Perceive => Icons.Search,
        TrainType.Accuracy => Icons.Target,
        TrainType.Speed => Icons.Speed,
        TrainType.Track => Icons.Crosshair,
        _ => Icons.Edit,
    };
}
