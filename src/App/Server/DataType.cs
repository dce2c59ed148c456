namespace Fletchwise.App.Server;

public enum DataType
{
    /// <summary>Is about the line itself.</summary>
    EVENT,

    /// <summary>A call that nobody answers.</summary>
    FUNCTION,

    /// <summary>A question, or the answer to one.</summary>
    METHOD,
}
