using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Games.Hunt.Grid;

/// <summary>Where wolves may stand before the hunter, and where they run to after a leap.</summary>
public sealed class WolfActGrid : Component
{
    private const int RunBackPoints = 2;

    private static readonly Slot<WolfActGrid?> sole = new(static () => null);

    private int runBackPointIndex = -1;

    /// <summary>null: no wolves are hunted here</summary>
    public static WolfActGrid? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>A <see cref="JsonConfig"/>; empty: wolves go where they like.</summary>
    public string jsonText { get; init; } = "";

    public AreaMatrix areaMatrix { get; private set; } = new();

    /// <summary>One after the other; which one comes first is chance.</summary>
    public Vector3 GetRunBackPointAfterPounce()
    {
        if (runBackPointIndex < 0) runBackPointIndex = Stage.Dice.Whole(0, RunBackPoints);
        runBackPointIndex++;
        return GameObject.NeedChild($"RunBackPoint{runBackPointIndex % RunBackPoints}").Transform.Position;
    }

    protected override void OnCreated()
    {
        ins = this;
        if (Json.Read<JsonConfig>(jsonText)?.posMatrix is { } cells) areaMatrix = AreaMatrix.Parse(cells);
        else if (jsonText != "") Log.Error("The spots of the wolves can't be read");
    }
}
