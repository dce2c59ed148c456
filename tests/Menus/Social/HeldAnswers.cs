/*
 * Signs one guest in at a pretend server and leaves her later questions open until a test answers
 * them. Questions waits until enough messages containing a name have been heard, and Answer builds
 * on it to find the uuid that its reply must carry. Numbers count from the first such message
 * since the start, so questions of earlier screens count too.
 */
using Fletchwise.App.Server;
using Fletchwise.Engine.Storage;
using Fletchwise.Staging.Online;

namespace Fletchwise.Menus.Tests.Social;

/// <summary>A server that answers its only guest when the test wants it to.</summary>
internal sealed class HeldAnswers : IDisposable
{
    private readonly PretendServer server = new();

    public HeldAnswers(int language = 1)
    {
        // Must be set before Ann is made, as her constructor waits for the sign-in that these
        // replies complete.
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? """{"code":0,"data":"{\"id\":1001}"}"""
            : $$"""{"code":0,"data":"1001&x&ws://127.0.0.1:{{server.Port}}/business"}""");
        Ann = new Guest($"127.0.0.1:{server.Port}", language);
    }

    public Guest Ann { get; }

    public void Dispose()
    {
        Ann.Dispose();
        server.Dispose();
    }

    public void Pull() => server.Pull();

    /// <summary>Waits for so many questions.</summary>
    public List<Data> Questions(string name, int atLeast = 1)
    {
        List<Data> asked = [];
        Ann.Game.WaitOutside(() =>
        {
            asked = [.. server.Heard.Where(text => text.Contains(name)).Select(text => Json.Read<Data>(text)!)];
            return asked.Count >= atLeast;
        });
        return asked;
    }

    /// <param name="number">of the question, from 0 on; null: the last one</param>
    public void Answer(string name, string values, int? number = null)
    {
        var asked = Questions(name, (number ?? 0) + 1);
        var uuid = asked[number ?? ^1].uuid;
        // The reply is handed straight to the player object and doesn't travel over the socket.
        UserPlayer.ins!.Hear(Json.Read<Data>($$"""{"uuid":"{{uuid}}","type":2,"func":"","args":{{values}}}""")!);
        Ann.Game.Advance(0.1f);
    }
}
