using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Staging.Setbacks;

/// <summary>As a game's: it is made anew when it breaks, and what had no answer is asked again.</summary>
/// <param name="enter">makes it</param>
/// <param name="mostTries">after which nobody hopes for an answer any more</param>
public sealed class LastingLine(Func<Task<Line>> enter, int mostTries = int.MaxValue) : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.1);

    /// <summary>null: none stands</summary>
    public Line? Now { get; private set; }

    public Task<JsonArray> Ask(string call, params object[] values) => Do(line => line.Ask(call, values), call);

    /// <param name="what">he wants, for whoever looks why he got no answer</param>
    public async Task<T> Do<T>(Func<Line, Task<T>> act, string what = "")
    {
        for (var tries = 0; tries < mostTries; tries++)
        {
            if (tries > 0) await Task.Delay(Pause);
            try { return await act(Now ??= await enter()); }
            catch (Exception gone) when (gone is WebSocketException or InvalidOperationException) { Break(); }
        }

        throw new TimeoutException($"There is no answer to {what}");
    }

    /// <summary>The next question goes on a new one.</summary>
    public void Break()
    {
        Now?.Dispose();
        Now = null;
    }

    public void Dispose() => Break();
}
