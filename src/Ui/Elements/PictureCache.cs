using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// Pictures from servers, each fetched once. What can't be had is told in the log and asked for again the next time.
/// </summary>
public static class PictureCache
{
    private const int Most = 200;
    private const int MostPixels = 512; // faces are small, also on a large screen
    private const float TimeOutSeconds = 20;

    private static readonly Slot<Dictionary<string, Reply>> Replies = new(() => []);

    /// <param name="owner">nothing is shown after its end</param>
    public static void Load(string address, Component owner, Action<Sprite> show)
    {
        var replies = Replies.Value;
        if (!replies.TryGetValue(address, out var reply) || reply is { IsDone: true, IsSuccess: false })
        {
            if (replies.Count >= Most) replies.Clear();
            replies[address] = reply = Http.GetTexture(address, MostPixels, TimeOutSeconds);
        }

        if (reply is { IsSuccess: true, Texture: { } known }) show(known);
        else owner.Stage.Routines.Start(ShowLater(reply, address, owner, show), owner);
    }

    private static IEnumerator<Wait> ShowLater(Reply reply, string address, Component owner, Action<Sprite> show)
    {
        yield return Wait.For(reply);
        if (reply.Texture is { } texture) show(texture);
        else owner.Log.Warning($"The picture '{address}' can't be had: {reply.Failure}");
    }
}
