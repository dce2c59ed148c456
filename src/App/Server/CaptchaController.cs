using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Shows a number that machines find hard to read.</summary>
public sealed class CaptchaController : Singleton<CaptchaController>
{
    private const int Smallest = 1000, Largest = 9999;
    private const int MostPixels = 1024;

    // They came with the game, for as long as the server's own is under way.
    private static readonly int[] numbers = [4827, 7395, 2618];

    /// <param name="callback">gets each number that the picture shows: the last one counts</param>
    public IEnumerator<Wait> GetCaptcha(Image image, Action<int>? callback)
    {
        var stage = Stage.Current;
        if (image.Sprite is null)
        {
            var number = stage.Dice.Pick(numbers);
            image.Sprite = stage.Resources.Sprite($"Captcha/{number}");
            callback?.Invoke(number);
        }

        var code = stage.Dice.Whole(Smallest, Largest + 1);
        var reply = Http.GetTexture(Gate.Address($"/api/createCaptcha?code={code}"), MostPixels);
        try
        {
            yield return Wait.For(reply);
            if (reply.Texture is null) stage.Log.Error($"The captcha can't be had: {reply.Failure}");
            else if (image.Exists())
            {
                image.Sprite = reply.Texture;
                callback?.Invoke(code);
            }
        }
        finally { reply.Cancel(); }
    }
}
