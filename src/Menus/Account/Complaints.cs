using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Timing;

namespace Fletchwise.Menus.Account;

/// <summary>Says what is wrong at the field that it is about, and in a tip for whoever looks elsewhere.</summary>
internal static class Complaints
{
    private const string NoAnswer = "网络出错";

    /// <param name="key">of a text; one in Chinese is its own key</param>
    public static void Refuse(this TextField field, string key) => Say(field, Words.Of(key));

    /// <summary>What the server has against it. A network that fails is no fault of a field.</summary>
    public static void Refuse(this TextField field, RequestResult result)
    {
        if (!result.IsAnswered) Tell(result);
        else Say(field, TextOf(result));
    }

    public static void Tell(string key, params object?[] arguments) => PopupMgr.ins.ShowTip(Words.Of(key, arguments));

    public static void Tell(RequestResult result) => PopupMgr.ins.ShowTip(TextOf(result));

    /// <summary>A button that asks the server works once in a while.</summary>
    /// <returns>false: the player was told</returns>
    public static bool LetsThrough(this Throttler presses)
    {
        if (presses.CanPass()) return true;
        Tell("操作过于频繁");
        return false;
    }

    /// <summary>Without a line nothing can be asked for.</summary>
    /// <returns>false: the player was told</returns>
    public static bool HasGone(bool isSent)
    {
        if (!isSent) Tell(NoAnswer);
        return isSent;
    }

    private static string TextOf(RequestResult result)
        => TextAutoLanguage2.GetTextByCNKey(string.IsNullOrEmpty(result.msg) ? NoAnswer : result.msg);

    private static void Say(TextField field, string text)
    {
        PopupMgr.ins.ShowTip(text);
        field.Fault = text;
        field.Focus();
    }
}
