/*
 * Asks for the number that a television shows, and hands it to the running ScreenProjection when
 * the player confirms.
 */
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Menus.Casting;

/// <summary>The television shows a number, to be sure that it is meant.</summary>
internal sealed class PasswordPanel : Popup
{
    private const float Units = 900;

    private readonly TextField input = new() { Name = "InputField", HintKey = "cast_password" };

    protected override Dialog Build() => new()
    {
        Name = "PWD", Width = Units,
        Children =
        [
            new Heading { Key = "cast_password" }, input, new DigitPad(input),
            new PrimaryButton { Name = "BtnEnter", Key = "common_done", Clicked = Enter },
        ],
    };

    private void Enter()
    {
        // The number has to reach the library before mirroring is asked for again. If casting was
        // released meanwhile, both calls are skipped and the panel just closes.
        ScreenProjection.ins?.setPassword(input.Text);
        ScreenProjection.ins?.StartMirror();
        Close();
    }
}
