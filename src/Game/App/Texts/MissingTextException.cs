/*
 * Reports a text key that was not found, naming it in the message.
 */
namespace Fletchwise.Game.App.Texts;

public sealed class MissingTextException(string key) : Exception($"No text '{key}'. Every language needs it in its table.");
