namespace Fletchwise.Engine.Scenes;

public sealed class SceneMissingException(string name) : Exception($"No scene '{name}'. Is it spelled as where it was added?");
