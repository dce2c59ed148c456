using Fletchwise.App.Texts;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Time;

namespace Fletchwise.App.Server;

/// <summary>What players agree to, in Chinese or in English.</summary>
public static class GateDocuments
{
    private static bool IsChinese => TextAutoLanguage2.GetLanguage() == LanguageEnum.Chinese;

    /// <param name="show">is not called when the text can't be had</param>
    public static IEnumerator<Wait> GetUserAgreement(Action<string> show)
        => Get("/app/getUserAgreement" + (IsChinese ? "" : "?language=en"), show);

    /// <param name="show">is not called when the text can't be had</param>
    public static IEnumerator<Wait> GetPrivacyPolicy(Action<string> show)
        => Get($"/app/{(IsChinese ? "cn" : "en")}/privacy-policy", show);

    private static IEnumerator<Wait> Get(string path, Action<string> show)
    {
        var reply = Http.Get(Gate.Address(path));
        try
        {
            yield return Wait.For(reply);
            if (reply.IsSuccess) show(reply.Text);
        }
        finally { reply.Cancel(); }
    }
}
