using Fletchwise.App.Texts;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Account;

/// <summary>Passwords are made of letters and digits: anything else doesn't get in, and the field says so.</summary>
internal static class PasswordField
{
    private const int ShortestPassword = 6;
    private const string Different = "两次输入的密码不一致";

    public static TextField Make(string name, string hintKey)
    {
        var field = new TextField { Name = name, HintKey = hintKey, Icon = Icons.Lock, Kind = InputKind.Password };
        field.Changed = text =>
        {
            var kept = string.Concat(text.Where(char.IsAsciiLetterOrDigit));
            if (kept == text) return;
            field.Text = kept;
            field.FaultKey = "register_letters";
        };
        return field;
    }

    /// <summary>Says whether both differ, as soon as one of them is left; but not before the second was written.</summary>
    public static void Compare(TextField password, TextField repeated)
        => repeated.Fault = repeated.Text == "" || password.Text == repeated.Text
            ? null : TextAutoLanguage2.GetTextByCNKey(Different);

    /// <returns>false: the player was told what is wrong</returns>
    public static bool AreGood(TextField password, TextField repeated)
    {
        if (password.Text.Length < ShortestPassword) password.Refuse("密码长度至少6位");
        else if (password.Text != repeated.Text) repeated.Refuse(Different);
        else return true;
        return false;
    }
}
