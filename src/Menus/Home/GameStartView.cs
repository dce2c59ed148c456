using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>Alone against levels, alone against the clock, or two against each other.</summary>
[Template("Prefabs/Views/Home/GameStartView")]
public sealed class GameStartView : ChoiceView<GameStartView>
{
    internal const string TimeLimitCard = "TimeLimit";

    private static readonly Slot<GameStartView?> sole = new(static () => null);

    /// <summary>null: it isn't open</summary>
    public static GameStartView? ins { get => sole.Value; private set => sole.Value = value; }

    public void GoTo(string target)
    {
        switch (target)
        {
            case "闯关":
                GlobalDataTemp.pkMatchType = PKMatchType.None;
                ViewMgr.Instance.ShowView<ChallengeOptionView>();
                break;
            case "限时":
                GameMgr.gameType = HomeOrder.AtTarget;
                Doors.Play(GameMgr.gameType);
                break;
            case "PK":
                // Nothing was picked in the carousel on this way: two players meet at the target.
                GameMgr.judgmentGameType = HomeOrder.AtTarget;
                GlobalDataTemp.pkMatchType = PKMatchType.LocalPK;
                ViewMgr.Instance.ShowView<RoleSelectView>();
                break;
        }
    }

    private static string DetailOfTwo => GlobalData.IsGun ? "mode_local_detail_gun" : "mode_local_detail";

    protected override Element Build() => PageOf(HomeView.GamesButtonName,
        ChoiceCard.Of("Challenge", "Textures/GameIcon/wolf_level", "mode_challenge", "mode_challenge_detail", () => GoTo("闯关")),
        ChoiceCard.Of(TimeLimitCard, HomeOrder.Target.PictureNow, "mode_time-limit", "mode_time-limit_detail", () => GoTo("限时")),
        ChoiceCard.Of("PK", "art/mode-turns", "mode_two-players", DetailOfTwo, () => GoTo("PK")));

    protected override void OnStarted()
    {
        ins = this;
        base.OnStarted();
    }
}
