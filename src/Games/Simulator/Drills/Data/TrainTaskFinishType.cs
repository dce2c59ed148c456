namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What ends a run.</summary>
public enum TrainTaskFinishType
{
    Time,

    /// <summary>As the drill itself decides.</summary>
    BulletNums,

    /// <summary>So many rounds were played.</summary>
    Number,

    /// <summary>As the drill itself decides.</summary>
    Customize,
}
