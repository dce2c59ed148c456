using System.Numerics;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>Where wolves may stand before the hunter, and where they run to after a leap.</summary>
public sealed class WolfActGrid : Component
{
    private const int RunBackPoints = 2;

    // Seen from where a build of the program starts.
    private const string Table = "content/texts/Hunt/WolfSpots.json";

    private static readonly Slot<WolfActGrid?> sole = new(static () => null);

    private int runBackPointIndex = -1;

    /// <summary>null: no wolves are hunted here</summary>
    public static WolfActGrid? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>A <see cref="JsonConfig"/>; empty: wolves go where they like.</summary>
    public string jsonText { get; init; } = "";

    /// <summary>
    /// For whoever changes the wood: shows the spots, and a line from each wolf to its own. The key S stores them.
    /// </summary>
    public bool debugDrawing { get; init; }

    /// <summary>Lays the spots out anew instead of reading them.</summary>
    public bool debugNewAreaMatrix { get; init; }

    /// <summary>Of the balls that show the spots: free, and taken.</summary>
    public Material[] sphereMaterials { get; init; } = [];

    public AreaMatrix areaMatrix { get; private set; } = new();

    /// <summary>One after the other; which one comes first is chance.</summary>
    public Vector3 GetRunBackPointAfterPounce()
    {
        if (runBackPointIndex < 0) runBackPointIndex = Stage.Dice.Whole(0, RunBackPoints);
        runBackPointIndex++;
        return GameObject.NeedChild($"RunBackPoint{runBackPointIndex % RunBackPoints}").Transform.Position;
    }

    /// <summary>Where the next build of the program finds them.</summary>
    public void SaveJsonConfig()
    {
        if (!File.Exists(Table))
        {
            Log.Error($"JsonConfig-File-NotExist: {Path.GetFullPath(Table)}");
            return;
        }

        try
        {
            File.WriteAllText(Table, Json.Write(new JsonConfig { posMatrix = areaMatrix.ToString() }) + "\n");
            Log.Warning("网格配置保存成功");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("JsonConfig-Write-Fail", exception);
        }
    }

    protected override void OnCreated()
    {
        ins = this;
        if (Json.Read<JsonConfig>(jsonText)?.posMatrix is { } cells) areaMatrix = AreaMatrix.Parse(cells);
        else if (jsonText != "") Log.Error("The spots of the wolves can't be read");
    }

    // When everything stands that may hide a spot.
    protected override void OnStarted()
    {
        if (debugNewAreaMatrix) areaMatrix = WolfSpots.LayOut(Transform, WolfSpots.IsHiddenFrom(Transform));
        if (!debugDrawing) return;
        var sphere = GameObject.NeedChild("Sphere");
        for (var row = 0; row < areaMatrix.posMatrix.Count; row++)
            for (var column = 0; column < areaMatrix.posMatrix[row].Count; column++)
            {
                var cell = sphere.Copy(Transform);
                cell.Name = $"{row}_{column}";
                cell.Transform.Position = areaMatrix.posMatrix[row][column];
                cell.Add(new WolfActGridCell { pos = areaMatrix.posMatrix[row][column] });
                cell.IsSwitchedOn = true;
            }
    }

    protected override void OnFrame()
    {
        if (!debugDrawing) return;
        if (Stage.Input.WasPressed(Key.S)) SaveJsonConfig();
        foreach (var wolf in Wolf.wolfSet)
            if (areaMatrix.PlaceOf(wolf) is { } spot)
                (wolf.GameObject.GetBelow<WolfLineRender>() ?? LineOf(wolf)).SetDestination(spot);
    }

    private WolfLineRender LineOf(Wolf wolf)
    {
        var line = GameObject.NeedChild("WolfLineRender").Copy(wolf.Transform);
        line.IsSwitchedOn = true;
        return line.Need<WolfLineRender>();
    }
}
