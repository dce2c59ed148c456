using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Games.Archery.Targets;

/// <summary>Marks what catches arrows behind the range: they are lost.</summary>
public sealed class TargetOutBound : Component;
