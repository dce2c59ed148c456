/*
 * Builds the row of buttons that leads from the home screen to other screens. Each button runs one
 * of the public GoTo methods. GoToConnect shows its view by name and plays the click sound itself;
 * the other ways go through Open, which plays the sound and shows a view by its path. Standalone
 * mode is read while the row is built and switches off the three buttons that need the server.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Sound;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Screens.Home;

/// <summary>The ways from the home screen to everything but the games.</summary>
public sealed class HomeView_BottomBarView : Section
{
    public const string IconConnect = "IconConnect";

    public void GoToConnect()
    {
        AudioMgr.ins.PlayBtn();
        Log.Info("进入连接页面");
        Doors.Show("DeviceViewInfrared");
    }

    /// <summary>
    /// Open comes first, because Need looks for the ISettingsView on the object that it returns. If
    /// no view could be shown, Open gives null and the rest of the chain is skipped.
    /// </summary>
    public void GoToSetup() => Open(ViewManager2.Path_SettingsView)?.Need<ISettingsView>().ShowBoxSound(true);

    /// <summary>
    /// The guide has no path of its own here: it is reached by opening the settings and pressing
    /// their new-user button from code.
    /// </summary>
    public void GoToGuider() => Open(ViewManager2.Path_SettingsView)?.Need<ISettingsView>().OnClick_BtnNewUser();

    public void GoToFriends()
    {
        Log.Info("进入好友页面");
        Open(ViewManager2.Path_SocialView);
    }

    public void GoToRanking()
    {
        Log.Info("进入排名页面");
        Open(ViewManager2.Path_RankingView);
    }

    protected override Element Build()
    {
        // Friends, ranking and guide live on the server.
        var isAlone = CommonConfig.StandaloneMode;
        return new Card
        {
            Padding = 8,
            Children =
            [
                new Row
                {
                    Spacing = 4,
                    Children =
                    [
                        new BarButton { Name = IconConnect, Icon = Icons.Wireless, Key = "home_controller", Clicked = GoToConnect },
                        new BarButton { Name = "IconGuider", Icon = Icons.Rules, Key = "home_guide", Clicked = GoToGuider, IsOff = isAlone },
                        new BarButton { Name = "IconFriend", Icon = Icons.Friends, Key = "home_friends", Clicked = GoToFriends, IsOff = isAlone },
                        new BarButton { Name = "IconRank", Icon = Icons.Ranking, Key = "home_ranking", Clicked = GoToRanking, IsOff = isAlone },
                        new BarButton { Name = "IconSetUp", Icon = Icons.Settings, Key = "home_settings", Clicked = GoToSetup },
                    ],
                },
            ],
        };
    }

    private static GameObject? Open(string path)
    {
        AudioMgr.ins.PlayBtn();
        return Doors.ShowPath(path);
    }
}
