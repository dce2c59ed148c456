namespace Fletchwise.Games.Simulator.Drills;

/// <summary>The steps of a run.</summary>
public enum TrainEventType { OnPrepare, OnStartTrain, OnPauseTrain, OnContinueTrain, OnCompleteTrain, OnExitTrain }
