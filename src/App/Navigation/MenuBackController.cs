using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Navigation;

/// <summary>
/// The back key closes what lies on top, else leaves a game for the home screen, and pressed twice there it quits.
/// </summary>
public sealed class MenuBackController(Stage stage)
{
    private const long SecondPressMilliseconds = 9_999;

    private long lastPressExitTime; // 0: no press counts

    /// <summary>Newest last.</summary>
    public List<MenuBackInterface> views => OpenPages.All;

    private string SceneName => stage.Scenes.Active.Name;

    public void Update()
    {
        // Whoever writes leaves the field first, and a name may have blanks in it.
        if (stage.Pointers.Selected is InputField) return;
        if (stage.Input.Take(Key.Escape)) HandleKeyDownEscape();
        // At a stand the blank leads back, too, but never out of the program. Elsewhere a thumb that rests on it ends no round.
        else if (CommonConfig.StandaloneMode && stage.Input.Take(Key.Space) && (views.Count > 0 || IsGame(SceneName)))
            OnOnceBack(SceneName);
    }

    public void HandleKeyDownEscape()
    {
        var now = stage.Clock.UnixMilliseconds;
        var isSecond = now - lastPressExitTime <= SecondPressMilliseconds;
        lastPressExitTime = now;
        if (isSecond && views.Count == 0 && !CommonConfig.StandaloneMode) Quit("菜单退出APP");
        else OnOnceBack(SceneName);
    }

    /// <summary>The next press counts as the first.</summary>
    public void BanTwice() => lastPressExitTime = 0;

    /// <summary>Goes back once for each that is open now.</summary>
    public void CloseAll()
    {
        for (var left = views.Count; left > 0 && views.Count > 0; left--) Close(views[^1]);
    }

    private static bool IsGame(string scene) => GameCards.In(scene) is { EndsWithBackKey: true };

    private void OnOnceBack(string scene)
    {
        if (scene == "Entry")
        {
            BanTwice();
            Quit("菜单退出: " + scene);
        }
        else if (views.Count > 0)
        {
            BanTwice();
            Close(views[^1]);
        }
        else if (IsGame(scene))
        {
            BanTwice();
            stage.Log.Info("菜单返回主页");
            stage.Scenes.Load("Home");
        }
        else if (!CommonConfig.StandaloneMode)
        {
            stage.Log.Info("菜单退出APP询问");
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey("tip_phone-menu-back_quit-app"));
        }
    }

    private void Close(MenuBackInterface view)
    {
        if (view.OnMenuBack())
        {
            views.Remove(view);
            stage.Log.Info("菜单返回成功: " + view);
        }
        else stage.Log.Info("菜单返回失败: " + view);
    }

    private void Quit(string message)
    {
        stage.Log.Info(message);
        stage.WantsToQuit = true;
    }
}
