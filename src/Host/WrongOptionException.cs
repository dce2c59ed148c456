namespace Fletchwise.Host;

internal sealed class WrongOptionException(string message) : Exception(message);
