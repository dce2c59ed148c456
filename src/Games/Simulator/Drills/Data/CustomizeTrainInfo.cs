namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>The drill whose targets stand where the player wants them: it has no points of its own.</summary>
public sealed class CustomizeTrainInfo : BaseTrainInfo
{
    public override void ConfigDifficultyData()
    {
        base.ConfigDifficultyData();
        AddDifficultyData<CustomizeTrainInfoDifficultyData>();
    }
}

public sealed record CustomizeTrainInfoDifficultyData : BaseDifficultyData;
