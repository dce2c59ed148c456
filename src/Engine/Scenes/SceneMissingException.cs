/*
 * Tells whoever loads an unknown scene which names exist, sorted ordinally.
 */
namespace Fletchwise.Engine.Scenes;

public sealed class SceneMissingException(string name, IEnumerable<string> known)
    : Exception($"There is no scene '{name}', but {string.Join(", ", known.Order(StringComparer.Ordinal))}.");
