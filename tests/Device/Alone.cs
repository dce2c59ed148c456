namespace Fletchwise.Device.Tests;

/// <summary>Runs while no other test does: it measures the memory of the whole process.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;
