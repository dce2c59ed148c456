using System.Text.Json;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Server;

/// <summary>What the gate server answers, or what went wrong on the way.</summary>
public sealed class RequestResult
{
    /// <summary>Of a failure on this side: the server was not reached, or not asked.</summary>
    public const int NotReached = -9999;

    /// <summary>The server has no time for it now, whatever was asked, and says so.</summary>
    public const int TurnedAway = -9998;

    /// <summary>0: it is done.</summary>
    public int code = NotReached;

    /// <summary>In Chinese, which is also the key of its translations; null: there are no words for it</summary>
    public string? msg;

    public JsonElement data;

    /// <summary>The server has looked at it.</summary>
    public bool IsAnswered => code is not (NotReached or TurnedAway);

    /// <summary>For the log; null: the server was asked and answered</summary>
    internal string? Failure { get; init; }

    /// <summary>The data where it is a text, as a token; else empty.</summary>
    public string DataText => data.ValueKind == JsonValueKind.String ? data.GetString() ?? "" : "";

    /// <summary>null: the data is no such record</summary>
    public T? Read<T>() where T : class => Json.Read<T>(data);

    internal static RequestResult Parse(string body)
        => Json.Read<RequestResult>(body) ?? new() { Failure = "Something other than the server answered" };
}
