namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Runs the sequences of those that hang on no object.</summary>
public sealed class MonoManager : MonoSingleton<MonoManager>;
