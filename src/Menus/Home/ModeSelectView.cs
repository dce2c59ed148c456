/*
 * Offers up to four ways to play the game in GameMgr.judgmentGameType. The constructor makes the
 * cards, Build lays them out, and OnStarted hides those ruled out by the opener's flags, the
 * standalone mode or the controller. A click hands the card's name to GoToLocalByName, which
 * leaves the choice in GlobalDataTemp or GameMgr for whatever opens next. The game must therefore
 * be set before this view is constructed, since pictures and texts are taken from it there.
 */
using AdaptUI;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Home;

/// <summary>Alone, in turns, online, or with two bows: for the game that was picked in the carousel.</summary>
[Template("Prefabs/Views/Home/ModeSelectView")]
public sealed class ModeSelectView : ChoiceView<ModeSelectView>
{
    private static readonly Slot<ModeSelectView?> sole = new(static () => null);

    private readonly CardButton single, local, global, twoBows;

    public ModeSelectView()
    {
        single = Card("SINGLE_PLYAER", PictureOf(GameMgr.judgmentGameType), "mode_single");
        local = Card("PLAY_LOCALLY", "art/mode-turns", "mode_local");
        global = Card("PLAY_GLOBALLY", "art/mode-online", "mode_online");
        // The card is made even if the game has no entry for two bows, so its text needs a
        // fallback.
        twoBows = Card("DOUBLE_PLYAER", "art/mode-two-bows", Together?.Text ?? "mode_two-bows");
    }

    /// <summary>null: it isn't open</summary>
    public static ModeSelectView? ins { get => sole.Value; private set => sole.Value = value; }

    // Set by whoever opens it, before it starts.
    public bool isShowButton { get; set; }
    public bool isShowLocalPKBtn { get; set; }
    public bool isShowNetworkPKBtn { get; set; }

    /// <summary>
    /// Looked up again at each use, so it follows judgmentGameType; null if the game has no card or
    /// the card has no entry for two bows.
    /// </summary>
    private static TwoBows? Together => GameCards.Of(GameMgr.judgmentGameType)?.TwoBows;

    protected override bool HasTopBar => false;

    /// <summary>
    /// The best score shows for one game alone, and only when there is something to fill its text
    /// with.
    /// </summary>
    protected override Element[] Tools => GameMgr.judgmentGameType == HomeOrder.AtTarget && BestScore.Arguments is { } best
        ? [new Chip { Key = BestScore.Key, Arguments = best, Icon = Icons.Trophy, Tone = Tone.Gold }]
        : [];

    /// <summary>Each with a controller, at the same time.</summary>
    public static bool IsForTwoBows => !GlobalData.IsGun && CommonConfig.bDisplayTwoPlayerGames
        && !DeviceTypeHelper.IsTablet;

    /// <param name="name">of the card</param>
    public void GoToLocalByName(string name)
    {
        // These names must match those given to Card in the constructor letter for letter, odd
        // spelling included. An unknown name, or a case whose condition fails, does nothing.
        switch (name)
        {
            case "SINGLE_PLYAER":
                // This value is static and outlives the view: without the reset, a game alone
                // would keep the match type of an earlier choice.
                GlobalDataTemp.pkMatchType = PKMatchType.None;
                GameMgr.gameType = GameMgr.judgmentGameType;
                Doors.Play(GameMgr.gameType);
                break;
            case "PLAY_LOCALLY":
                Log.Info("触发本地对战:PLAY_LOCALLY");
                GlobalDataTemp.pkMatchType = PKMatchType.LocalPK;
                // gameType isn't set yet, because RoleSelectView does that in StartGame, from the
                // same judgmentGameType.
                ViewMgr.Instance.ShowView<RoleSelectView>();
                break;
            case "PLAY_GLOBALLY" when GameCards.Of(GameMgr.judgmentGameType)?.Online is { } matchGameType:
                Log.Info("触发联网:PLAY_GLOBALLY");
                GlobalDataTemp.pkMatchType = PKMatchType.OnlinePK;
                GlobalDataTemp.matchGameType = matchGameType;
                ViewMgr.Instance.ShowView<PKMatchView>();
                break;
            case "DOUBLE_PLYAER" when Together is { } together:
                Log.Info("DOUBLE_PLYAER");
                // The camera's scene is taken only if the first player's aim follows light and the
                // game has such a scene.
                Doors.Play(!PlayerAim.First.FollowsLight ? together.Scene : together.SceneByCamera ?? together.Scene);
                break;
        }
    }

    protected override Element Build() => PageOf(TitleOf(GameMgr.judgmentGameType), single, local, global, twoBows);

    protected override void OnCreated() => ins = this;

    protected override void OnStarted()
    {
        var isOnline = !CommonConfig.StandaloneMode;
        local.IsVisible = isShowLocalPKBtn;
        global.IsVisible = isOnline && isShowNetworkPKBtn;
        // In standalone mode the game's entry must also say NeedsNoAccount; the opener's flag and
        // IsForTwoBows count in both modes.
        twoBows.IsVisible = (isOnline || Together is { NeedsNoAccount: true }) && isShowButton && IsForTwoBows;
        base.OnStarted();
    }

    /// <summary>
    /// A game without a card borrows the picture of HomeOrder.Target.
    /// </summary>
    private static string PictureOf(int gameType) => (GameCards.Of(gameType) ?? HomeOrder.Target).PictureNow;

    private static string TitleOf(int gameType) => TextureMgr.ins.GetGameInfos(gameType)?.textId ?? "mode_title";

    private CardButton Card(string name, string picture, string key)
    {
        // Standalone mode hides the online card, so at most three are in sight and the wider size
        // is used.
        var width = CommonConfig.StandaloneMode ? ChoiceCard.Units : ChoiceCard.NarrowUnits;
        // The second text hangs on the first key: "mode_single" needs "mode_single_detail" beside
        // it.
        return ChoiceCard.Of(name, picture, key, key + "_detail", () => GoToLocalByName(name), width);
    }
}
