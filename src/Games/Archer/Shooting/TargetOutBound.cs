using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>Marks what catches arrows behind a place: they are lost.</summary>
public sealed class TargetOutBound : Component;
