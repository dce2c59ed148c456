namespace Fletchwise.App.Server;

/// <summary>One message between the game and the business server.</summary>
public sealed class Data
{
    /// <summary>The number of a question, also in its answer; empty: none is expected.</summary>
    public string uuid = "";

    public DataType type;
    public string func = "";
    public object?[] args = [];
}
