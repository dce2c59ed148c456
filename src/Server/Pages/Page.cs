namespace Fletchwise.Server.Pages;

/// <summary>What a game only fetches, without an account.</summary>
/// <param name="Kind">as "image/png"</param>
internal sealed record Page(string Kind, ReadOnlyMemory<byte> Content);
