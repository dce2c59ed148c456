namespace Fletchwise.Games.Simulator.Drills;

/// <summary>What a running drill tells, and with which record.</summary>
public static class EventKey
{
    /// <summary><see cref="TrainResultEventData"/></summary>
    public const string OnTrainResultMetricsDataUpdated = nameof(OnTrainResultMetricsDataUpdated);

    /// <summary><see cref="BulletNumsEventData"/></summary>
    public const string OnBulletNumsChanged = nameof(OnBulletNumsChanged);

    /// <summary><see cref="MagazineStateEventData"/></summary>
    public const string OnMagazineStateChanged = nameof(OnMagazineStateChanged);

    /// <summary>Nobody tells it yet.</summary>
    public const string OnCursorTypeChanged = nameof(OnCursorTypeChanged);

    /// <summary>No record: the magazine is empty.</summary>
    public const string OnShootWitchEmptyBullets = nameof(OnShootWitchEmptyBullets);

    /// <summary>No record: the chamber is empty.</summary>
    public const string OnShootWitchChamberEmpty = nameof(OnShootWitchChamberEmpty);

    /// <summary><see cref="ExecutingTrainEventData"/></summary>
    public const string OnExecutingTrainDataUpdated = nameof(OnExecutingTrainDataUpdated);

    /// <summary><see cref="ChamberStateEventData"/></summary>
    public const string OnChamberStateUpdated = nameof(OnChamberStateUpdated);
}
