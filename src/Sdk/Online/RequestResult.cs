using System.Text.Json;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Storage;

namespace ArclumeSDK;

/// <summary>What the business server answers, or what went wrong on the way.</summary>
public sealed class RequestResult
{
    /// <summary>0: it is done.</summary>
    public int code = -9999;

    public string? msg = "网络出错";
    public JsonElement data;

    /// <summary>null: the data is no text</summary>
    internal string? DataText => data.ValueKind == JsonValueKind.String ? data.GetString() : null;

    /// <summary>null: the data is no such record</summary>
    internal T? Read<T>() where T : class => data.ValueKind == JsonValueKind.Undefined ? null : Json.Read<T>(data);

    internal static RequestResult Of(Reply reply)
        => (reply.IsSuccess ? Json.Read<RequestResult>(reply.Text) : null) ?? new RequestResult();
}
