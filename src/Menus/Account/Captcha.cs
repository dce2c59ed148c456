using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Account;

/// <summary>A number that is read off a picture. A click on the picture draws another one.</summary>
internal sealed class Captcha : Section
{
    private const int Digits = 4;

    private readonly CaptchaPicture picture = new();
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

    public void Draw() => Start(CaptchaController.Instance.GetCaptcha(picture.Image, number => Code = $"{number}"));

    protected override Element Build()
    {
        picture.Clicked = Draw;
        return new Row { Spacing = 14, Align = Alignment.UpperLeft, Children = [Field, picture] };
    }
}
