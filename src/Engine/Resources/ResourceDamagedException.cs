namespace Fletchwise.Engine.Resources;

/// <summary>The game can't do without it.</summary>
public sealed class ResourceDamagedException(string path, Exception? reason = null)
    : Exception(
        $"The game's own file '{path}' is {(reason is null ? "missing" : "damaged")}: install the game once more.", reason);
