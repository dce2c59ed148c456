/*
 * Lays out the challenge cards for the current pkMatchType and starts what a pressed card stands
 * for. Build gets names and game types from HomeOrder, and Card binds each type to StartGame. That
 * reads pkMatchType again at the click: an online match goes on to PKMatchView, and the rest
 * through Doors.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>The games that are played against something living, or at least moving.</summary>
[Template("Prefabs/Views/Home/ChallengeOptionView")]
public sealed class ChallengeOptionView : ChoiceView<ChallengeOptionView>
{
    // Five stand side by side.
    private const float CardUnits = 217;

    public void StartGame(int gameType)
    {
        if (GlobalDataTemp.pkMatchType == PKMatchType.OnlinePK)
        {
            // Leaves before anything is written, so a card without an online game keeps the former
            // matchGameType.
            if (GameCards.Of(gameType)?.Online is not { } matchGameType) return;
            GlobalDataTemp.matchGameType = matchGameType;
            ViewMgr.Instance.ShowView<PKMatchView>();
            return;
        }

        var isForTwo = GlobalDataTemp.pkMatchType == PKMatchType.LocalPK;
        // A game without a ForTwo starts as itself, even in a local match.
        GameMgr.gameType = isForTwo && GameCards.Of(gameType)?.ForTwo is { } match ? match : gameType;
        Doors.Play(GameMgr.gameType);
    }

    protected override Element Build()
    {
        var isAlone = GlobalDataTemp.pkMatchType == PKMatchType.None;
        return PageOf("mode_challenge", [.. HomeOrder.Challenges(isAlone, isAbroad: CommonConfig.AppArea != 0).Select(Card)]);
    }

    private CardButton Card((string Name, int GameType) challenge)
    {
        var card = GameCards.Of(challenge.GameType);
        var detail = Doors.HasGame(challenge.GameType) ? null : Doors.ComingSoon;
        return ChoiceCard.Of(challenge.Name, card?.PictureNow ?? "", card?.TextNow ?? "", detail,
            () => StartGame(challenge.GameType), CardUnits);
    }
}
