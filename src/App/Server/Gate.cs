using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>Posts forms to the gate server. Whoever starts the sequence gets exactly one answer.</summary>
internal static class Gate
{
    public const float ShortSeconds = 10;
    private const float PatientSeconds = 100;
    private const int TooManyRequests = 429, Unavailable = 503;
    private const int MostRetries = 3;
    private const int LongestTurnSeconds = 8;

    /// <summary>Of what the server writes itself: it knows Chinese and English.</summary>
    public static int Language => TextAutoLanguage2.GetLanguage() == LanguageEnum.Chinese ? 0 : 1;

    public static string Address(string path) => CommonConfig.gateServerURL + path;

    /// <param name="path">as "/gameLogin/register"</param>
    /// <param name="callback">null: nobody wants to know</param>
    public static IEnumerator<Wait> Post(
        string path, Form form, Action<RequestResult>? callback,
        Transfer transfer = Transfer.Plain, float seconds = PatientSeconds)
        => PostTo(Address(path), form, callback, transfer, seconds);

    public static IEnumerator<Wait> PostTo(
        string address, Form form, Action<RequestResult>? callback, Transfer transfer, float seconds = PatientSeconds)
    {
        var reply = Http.Post(address, form, seconds);
        try
        {
            yield return Wait.For(reply);
            callback?.Invoke(Read(reply, transfer));
        }
        finally { reply.Cancel(); }
    }

    /// <summary>Asks again where no answer comes.</summary>
    /// <param name="ask">posts the form, and is given whom to answer</param>
    public static IEnumerator<Wait> Insist(Func<Action<RequestResult>, IEnumerator<Wait>> ask, Action<RequestResult> callback)
    {
        var answer = new RequestResult();
        for (var tries = 0; tries <= MostRetries && !answer.IsAnswered; tries++)
        {
            // A whole hall may have come at once: not all of them shall come again at once.
            if (answer.code == RequestResult.TurnedAway)
                yield return Wait.RealSeconds(Stage.Current.Dice.Whole(1, LongestTurnSeconds));
            yield return TaskStarter.Start(ask(result => answer = result));
        }

        callback(answer);
    }

    private static RequestResult Read(Reply reply, Transfer transfer)
    {
        if (reply.Status == 0 && FirstVisit.IsAnother) return new() { msg = "这不是上次的服务器", Failure = reply.Failure };
        if (reply.Status is TooManyRequests or Unavailable && RequestResult.Parse(reply.Text) is { msg.Length: > 0 } refusal)
            return new() { code = RequestResult.TurnedAway, msg = refusal.msg };
        if (reply.IsSuccess || transfer == Transfer.Plain) return RequestResult.Parse(reply.Text);
        return transfer == Transfer.Guarded
            ? new() { Failure = reply.Failure }
            : new() { msg = "网络请求失败: " + reply.Failure };
    }
}
