namespace Fletchwise.App.Server;

/// <summary>One message in a match room.</summary>
internal sealed class DataPack
{
    /// <summary>The only kind there is.</summary>
    public const int Call = 1;

    public int type;
    public string func = "";
    public object?[] args = [];
}
