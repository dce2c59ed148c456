using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The ways from the home screen to everything but the games.</summary>
public sealed class HomeView_BottomBarView : Section
{
    public const string IconConnect = "IconConnect";

    public void GoToConnect()
    {
        Log.Info("进入连接页面");
        Doors.Show(Doors.DevicePage);
    }

    public void GoToSetup() => Doors.ShowPath(ViewManager2.Path_SettingsView)?.Need<ISettingsView>().ShowBoxSound(true);

    public void GoToGuider() => Doors.ShowPath(ViewManager2.Path_SettingsView)?.Need<ISettingsView>().OnClick_BtnNewUser();

    public void GoToFriends()
    {
        Log.Info("进入好友页面");
        PopupMgr.ins.ClearAllTipTop();
        Doors.ShowPath(ViewManager2.Path_SocialView);
    }

    public void GoToRanking()
    {
        Log.Info("进入排名页面");
        Doors.ShowPath(ViewManager2.Path_RankingView);
    }

    protected override Element Build() => new Card
    {
        Padding = 8,
        Children =
        [
            new Row
            {
                Spacing = 4,
                Children =
                [
                    Way(IconConnect, Icons.Wireless, "home_controller", GoToConnect),
                    Way("IconTutorials", Icons.Rules, "home_guide", GoToGuider),
                    Way("IconFriend", Icons.Friends, "home_friends", GoToFriends, ViewManager2.Path_SocialView),
                    Way("IconRank", Icons.Ranking, "home_ranking", GoToRanking, ViewManager2.Path_RankingView),
                    Way("IconSetUp", Icons.Settings, "home_settings", GoToSetup),
                ],
            },
        ],
    };

    /// <param name="page">a screen that needs an account; null: none does</param>
    private static BarButton Way(string name, Icon icon, string key, Action go, string? page = null)
    {
        var excuse = page is null ? null
            : CommonConfig.StandaloneMode ? "common_needs-server"
            : ViewManager2.HasView(page) ? null : Doors.ComingSoon;
        return new BarButton
        {
            Name = name, Icon = icon, Key = key, IsFaint = excuse is not null,
            Clicked = excuse is null ? go : () => Doors.Say(excuse),
        };
    }
}
