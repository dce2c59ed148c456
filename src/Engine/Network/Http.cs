using System.Net.Http.Headers;
using System.Text;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Network;

/// <summary>Asks servers. Nothing here throws: whatever goes wrong is a reply that says so.</summary>
public static class Http
{
    private const float UsualTimeOutSeconds = 100;

    // Twice what a player's whole record takes. What lies on the screen as text takes hundreds of times its own room.
    private const int MostBytes = 1 << 20;

    // Players choose the pictures that others fetch.
    private const int MostBytesOfPictures = 8 << 20;

    public static Reply Get(string address, float timeOutSeconds = UsualTimeOutSeconds)
        => Send(HttpMethod.Get, address, null, timeOutSeconds);

    /// <param name="mostPixels">along its longer side: a larger picture is scaled down</param>
    public static Reply GetTexture(string address, int mostPixels, float timeOutSeconds = UsualTimeOutSeconds)
        => Send(HttpMethod.Get, address, null, timeOutSeconds, mostPixels);

    public static Reply Post(string address, Form form, float timeOutSeconds = UsualTimeOutSeconds)
        => Send(HttpMethod.Post, address, form.ToContent(), timeOutSeconds);

    public static Reply PostJson(string address, string json, float timeOutSeconds = UsualTimeOutSeconds)
    {
        var content = new StringContent(json, Encoding.UTF8, new MediaTypeHeaderValue("application/json"));
        return Send(HttpMethod.Post, address, content, timeOutSeconds);
    }

    /// <param name="picturePixels">null: the answer is a text</param>
    private static Reply Send(
        HttpMethod method, string address, HttpContent? content, float timeOutSeconds, int? picturePixels = null)
    {
        var reply = new Reply();
        _ = Task.Run(async () =>
        {
            using var timeOut = CancellationTokenSource.CreateLinkedTokenSource(reply.Stopped);
            try
            {
                timeOut.CancelAfter(TimeSpan.FromSeconds(timeOutSeconds));
                var server = new Uri(address);
                // A line of the last question may have died with the network that it was made in.
                using var route = Route.To(server);
                using var request = new HttpRequestMessage(method, server) { Content = content };
                using var response = await route.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, timeOut.Token);
                var most = picturePixels is not null ? MostBytesOfPictures : MostBytes;
                await response.Content.LoadIntoBufferAsync(most, timeOut.Token);
                reply.Status = (int)response.StatusCode;
                if (!response.IsSuccessStatusCode) reply.Failure = $"The server answered {reply.Status}";

                if (picturePixels is not { } mostPixels) reply.Text = await response.Content.ReadAsStringAsync(timeOut.Token);
                else if (response.IsSuccessStatusCode)
                {
                    reply.Texture = Texture.Decode(await response.Content.ReadAsByteArrayAsync(timeOut.Token), mostPixels);
                    if (reply.Texture is null) reply.Failure = "The server sent no picture, or a huge one";
                }
            }
            catch (OperationCanceledException)
            {
                reply.Failure = reply.Stopped.IsCancellationRequested
                    ? "Nobody waits any more"
                    : $"No answer within {timeOutSeconds} s";
            }
            catch (Exception exception) { reply.Failure = exception.GetBaseException().Message; }
            finally { reply.End(); }
        });
        return reply;
    }
}
