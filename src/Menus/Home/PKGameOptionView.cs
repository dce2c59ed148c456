/*
 * Lets two players choose between the target and the challenges, for the kind of match already
 * held in GlobalDataTemp.pkMatchType. Each card passes a fixed string to GoTo, which pairs it with
 * that kind to decide what opens. The kind must be set before Build, which picks the title by it.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>What two players do against each other.</summary>
[Template("Prefabs/Views/Home/PKGameOptionView")]
public sealed class PKGameOptionView : ChoiceView<PKGameOptionView>
{
    public void GoTo(string target)
    {
        // The challenges open for any kind of match; the target needs LocalPK or OnlinePK, and
        // with None a click on it does nothing.
        switch (target, GlobalDataTemp.pkMatchType)
        {
            case ("双人闯关", _):
                ViewMgr.Instance.ShowView<ChallengeOptionView>();
                break;
            case ("静止靶", PKMatchType.LocalPK):
                GameMgr.gameType = HomeOrder.Target.ForTwo ?? HomeOrder.AtTarget;
                Doors.Play(GameMgr.gameType);
                break;
            case ("静止靶", PKMatchType.OnlinePK):
                GlobalDataTemp.matchGameType = HomeOrder.Target.Online ?? HomeOrder.AtTarget;
                ViewMgr.Instance.ShowView<PKMatchView>();
                break;
        }
    }

    protected override Element Build() => PageOf(
        GlobalDataTemp.pkMatchType == PKMatchType.OnlinePK ? "mode_online" : "mode_two-players",
        ChoiceCard.Of("Target", HomeOrder.Target.PictureNow, HomeOrder.Target.TextNow, null, () => GoTo("静止靶")),
        ChoiceCard.Of("Challenge", "Textures/GameIcon/wolf_level", "mode_challenge", null, () => GoTo("双人闯关")));
}
