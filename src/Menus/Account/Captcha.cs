using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Account;

/// <summary>
/// A number that is read off a picture. A click on the picture draws another one; whoever has begun to write keeps the one
/// that he reads.
/// </summary>
internal sealed class Captcha : Section
{
    private const int Digits = 4;

    private readonly CaptchaPicture picture = new();
    private Routine? drawing; // null: no picture was asked for yet

    public TextField Field { get; } = new()
    {
        Name = "Captcha", HintKey = "login_captcha", Icon = Icons.Shield, Kind = InputKind.WholeNumber, Limit = Digits, Share = 1,
    };

    /// <summary>Empty: no picture came yet.</summary>
    public string Code { get; private set; } = "";

    /// <returns>false: the player was told</returns>
    public bool IsRead()
    {
        if (Field.Text == Code) return true;
        Field.Refuse("验证码错误");
        return false;
    }

    public void Draw()
    {
        Field.Text = "";
        drawing = Start(CaptchaController.Instance.GetCaptcha(picture.Image, number => Code = $"{number}"));
    }

    protected override Element Build()
    {
        picture.Clicked = Draw;
        Field.Changed = _ => drawing?.Stop();
        return new Row { Spacing = 14, Align = Alignment.UpperLeft, Children = [Field, picture] };
    }
}
