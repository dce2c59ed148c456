namespace Fletchwise.Games.Simulator.Drills.Data;

/// <param name="nameID">the key of its name</param>
public sealed record MetricsTypeInfo(MetricsType type, string nameID = "", ValueType valueType = ValueType.Default);
