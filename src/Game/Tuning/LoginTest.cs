/*
 * Signs in with the given test account when Q is pressed. OnFrame starts the request, and its
 * answer arrives in Take, which shows the message and may change the scene.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Tuning;

/// <summary>Q signs a developer in.</summary>
public sealed class LoginTest(TestAccount account) : Component
{
    protected override void OnFrame()
    {
        // In a field it is a letter.
        if (!Stage.Input.WasPressed(Key.Q) || Stage.Pointers.Selected is InputField) return;
        Start(LoginController.Instance.LoginNormal(account.Name, account.Password, Take));
    }

    private void Take(RequestResult result)
    {
        PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey(result.msg ?? ""));
        // The home scene needs both a code of 0 and a token that was accepted.
        if (result.code == 0 && LoginToken.Accept(result.DataText)) Stage.Scenes.Load("Home");
    }
}
