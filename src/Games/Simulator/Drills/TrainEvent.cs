/*
 * The shape of a call that is handed a drill.
 */
namespace Fletchwise.Games.Simulator.Drills;

public delegate void TrainEvent(BaseTrainHandle handle);
