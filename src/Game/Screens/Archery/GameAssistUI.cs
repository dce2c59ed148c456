/*
 * Shows the tool buttons of a running game and keeps track of which helps, scope and faster arrow,
 * each player has switched on. The array helps holds what each player wants, while scaleAimOn and
 * scaleShootOn hold what is in effect; OnFrame brings the second in line with the first, which
 * also covers a change of turn. Clicks pass through Switch to the open and close methods, and
 * these write both sides at once. Choices are read from the store at the start and written back on
 * destruction, and a static copy carries them into a repeated local match.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Game.App.Accounts;
using Fletchwise.Game.App.Catalogues;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Playing;
using Fletchwise.Game.App.Selection;
using Fletchwise.Game.App.Sound;
using Fletchwise.Game.App.Texts;
using Fletchwise.Game.Device.Aiming;
using Fletchwise.Game.Games.Archery.Aiming;
using Fletchwise.Game.Games.Archery.Modes;
using Fletchwise.Game.Games.Archery.Shooting;
using Fletchwise.Game.Games.Archery.Targets;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Screens.Archery;

/// <summary>The buttons beside a game of archery or hunting. Scope and faster arrow need a prop, and are remembered for each player.</summary>
[Template("Prefabs/Views/GameAssistUI")]
public sealed class GameAssistUI : ViewBase
{
    private const int TextOfNoScope = 111, TextOfNoSpeedCard = 112;
    private const float TipSeconds = 2;

    // They outlive the scene only while the same two players go on.
    private static PlayerHelp[]? playerRecords;

    /// <summary>
    /// The controls are fields because Build only places them; BindControls gives them visibility
    /// and handlers afterwards.
    /// </summary>
    private readonly ToolButton rules = new() { Name = "Button1", Icon = Icons.Rules };
    private readonly ToolSwitch btnScaleAim = new() { Name = "Button2", Icon = Icons.Scope };
    private readonly ToolSwitch btnScaleShoot = new() { Name = "Button3", Icon = Icons.Speed };
    private readonly ToolButton identity = new() { Name = "Button4", Icon = Icons.Recenter };
    private readonly ToolSwitch crosshair = new() { Name = "Button5", Icon = Icons.Crosshair };
    private readonly ToolSwitch closeUp = new() { Name = "Button10", Icon = Icons.CloseUp };
    private readonly PassingTip noScope = new() { Name = "text1", Words = static () => TextAutoLanguage.GetText(TextOfNoScope), Seconds = TipSeconds, Place = TipPlace };
    private readonly PassingTip noSpeedCard = new() { Name = "text2", Words = static () => TextAutoLanguage.GetText(TextOfNoSpeedCard), Seconds = TipSeconds, Place = TipPlace };
    /// <summary>
    /// Indexed by GetCurPlayerIndex: 0 is the player of this account, 1 the second player of a
    /// local match.
    /// </summary>
    private readonly PlayerHelp[] helps = new PlayerHelp[2];
    private readonly ScopeSight sight = new();

    /// <summary>The player has re-centred the aim: the guide for new players listens.</summary>
    public Action? action_OnClickBtnIdentity;

    /// <summary>null: this scene has none</summary>
    public static GameAssistUI? ins { get; private set; }

    /// <summary>Of the scope, from 1 to 5.</summary>
    public int aimScaleValue { get; private set; } = 1;

    /// <summary>
    /// Belongs to whoever shoots now; after a change of turn it is brought up to date by the next
    /// OnFrame.
    /// </summary>
    public bool scaleAimOn { get; private set; }

    public bool scaleShootOn { get; private set; }

    /// <summary>How much of the hand's movement the aim follows while the scope is open.</summary>
    public float currentSensitivity => sight.Sensitivity;

    protected override Theme Theme => Theme.Night;

    private static Place TipPlace => Place.At(Alignment.LowerCenter, new Edges(0, 48, 0, 0));

    /// <summary>
    /// The account's id is part of the key, so accounts on one device do not share their choices.
    /// </summary>
    private static string ScaleAimKey => $"ScaleAim,{GetMyPlayerIndex()},{LoginMgr.myUserInfo.id}";

    /// <summary>
    /// Marks that the defaults in LoadMyRecord were written for this account.
    /// </summary>
    private static string DefaultsKey => $"sv1_ScaleAimShoot,{LoginMgr.myUserInfo.id}";

    private static string ScaleShootKey => $"ScaleShoot,{GetMyPlayerIndex()},{LoginMgr.myUserInfo.id}";

    public static int GetMyPlayerIndex() => 0;

    /// <summary>Who shoots now, of the players at this machine.</summary>
    public static int GetCurPlayerIndex()
        => GlobalData.pkMatchType == PKMatchType.LocalPK && GameMgr.ins?.gameMode is PKGameMode match ? match.currentPlayerIndex : 0;

    /// <summary>
    /// Goes by gameType, whereas GetCurPlayerIndex goes by pkMatchType and the running mode.
    /// </summary>
    public static bool isLocalPK()
        => GameMgr.gameType is GameTypes.LocalPK or GameTypes.RabbitHuntLocalPK or GameTypes.PheasantHuntLocalPK or GameTypes.WolfHuntLocalPK;

    /// <summary>0: the player has none in use.</summary>
    public static int GetPropScaleAimValue() => Equipped(PropConfig.ScaleAim)?.scaleValue ?? 0;

    /// <summary>null: the player has none in use</summary>
    public static PropConfig? getScaleShootProp() => Equipped(PropConfig.ScaleShoot);

    /// <summary>Sums up the session and then goes home.</summary>
    public void onBtnBack()
    {
        AudioMgr.ins.PlayBtn();
        // A timed game entered from the device page skips the summary. The flag is static and
        // would outlast the scene, so it is cleared before leaving.
        if (GlobalData.pkMatchType == PKMatchType.None && GameMgr.gameType == GameTypes.TimeLimit && GameMgr.bNavBack)
        {
            GameMgr.bNavBack = false;
            Stage.Scenes.Load("Home");
        }
        else if (GameMgr.ins?.userGameAnalyse is { } record) record.showResultView(static () => Engine.Scenes.Stage.Current.Scenes.Load("Home"));
        else Stage.Scenes.Load("Home");
    }

    /// <returns>false: the player has no scope in use</returns>
    public bool openScaleAim()
    {
        // Without a scope the value is 0, the pattern fails and nothing is changed. With a value
        // of 3, level becomes 3 and is stored before the scope is shown.
        if (GetPropScaleAimValue() is not (>= 1 and var level)) return false;
        aimScaleValue = level;
        ShowScaleAim(true);
        return true;
    }

    /// <summary>
    /// Leaves aimScaleValue as it was; the next opening sets it anew.
    /// </summary>
    public void closeScaleAim() => ShowScaleAim(false);

    /// <returns>false: the player has no speed card in use</returns>
    public bool openScaleShoot()
    {
        if (getScaleShootProp() is not { } prop) return false;
        ShowScaleShoot(true, prop.scaleValue);
        return true;
    }

    /// <summary>
    /// A factor of 1 takes the card's scaling off the bow again.
    /// </summary>
    public void closeScaleShoot() => ShowScaleShoot(false, 1);

    /// <summary>The same two players play once more, with what they have switched on.</summary>
    public void recordPlayerRecordsWhenGameTryAgain()
    {
        // Copies the array, since helps goes away with this view. The view of the next game picks
        // the copy up in OnStarted.
        if (isLocalPK()) playerRecords = [.. helps];
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new ToolButton { Name = "Button0", Icon = Icons.Back, Clicked = onBtnBack, Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)) },
            new Column { Name = "Tools", Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 48, 24)), Children = [rules, btnScaleAim, btnScaleShoot, identity, crosshair, closeUp] },
            noScope, noSpeedCard,
        ],
    };

    protected override void OnCreated() => ins = this;

    /// <summary>
    /// The order matters: records from a repeated match must come last, or the stored choices would
    /// overwrite them.
    /// </summary>
    protected override void OnStarted()
    {
        BindControls();
        LoadMyRecord();
        applyPlayerRecordsWhenGameTryAgain();
    }

    protected override void OnFrame()
    {
        ref var help = ref helps[GetCurPlayerIndex()];
        // If the player wants the scope and it is shut, openScaleAim is tried; if that fails,
        // closing also clears the wish, so it is not tried again every frame. If the scope is open
        // but not wanted, it is closed. Example: player 0 has it open, the turn passes to player 1
        // who has not, and it shuts.
        if (help.Scope != scaleAimOn && !(help.Scope && openScaleAim())) closeScaleAim();
        if (help.FasterArrow != scaleShootOn && !(help.FasterArrow && openScaleShoot())) closeScaleShoot();
        // Comes after both comparisons, so the sight gets this frame's state and not the last
        // one's.
        sight.Display(scaleAimOn, aimScaleValue);

        // The close-up can also change without this switch, so the switch follows the view.
        // Setting it with notification would call ReverseActive and turn the view over again.
        var isClose = TargetView.ins is { GameObject.IsSwitchedOn: true };
        if (closeUp.IsOn != isClose) closeUp.SetWithoutNotify(isClose);
    }

    /// <summary>
    /// Only entry 0 is stored; the second player's choices last no longer than the match and its
    /// repeats. The static reference is cleared only if no newer view has taken it over.
    /// </summary>
    protected override void OnDestroyed()
    {
        Stage.Store.Set(ScaleAimKey, helps[0].Scope ? 1 : 0);
        Stage.Store.Set(ScaleShootKey, helps[0].FasterArrow ? 1 : 0);
        if (ins == this) ins = null;
    }

    /// <summary>
    /// Takes the first equipped prop of this type; null if there is none.
    /// </summary>
    private static PropConfig? Equipped(int type) => PropMgr.ins.ListForEquipped().Find(prop => prop.config?.type == type)?.config;

    private void BindControls()
    {
        var isForPlayers = !CommonConfig.StandaloneModeOrPlatformB;
        var isSensorBow = AimHandler.bRuning9Axis();
        // The three game types form one pattern after "is", so isForPlayers applies to all of
        // them.
        rules.IsVisible = isForPlayers && GameMgr.gameType is GameTypes.TimeLimit or GameTypes.LocalPK or GameTypes.OnlinePK;
        btnScaleAim.IsVisible = isForPlayers;
        btnScaleShoot.IsVisible = isForPlayers && GlobalData.MyDeviceMode == DeviceMode.Archery;
        identity.IsVisible = isForPlayers;
        crosshair.IsVisible = isForPlayers && !isSensorBow;

        rules.Clicked = GameRuleView.Create;
        identity.Clicked = Recentre;
        btnScaleAim.Changed = _ => Switch(btnScaleAim, noScope, openScaleAim, closeScaleAim);
        btnScaleShoot.Changed = _ => Switch(btnScaleShoot, noSpeedCard, openScaleShoot, closeScaleShoot);
        // Without a TargetView nothing opens, and OnFrame sets the switch back.
        closeUp.Changed = _ => TargetView.ins?.ReverseActive();
        crosshair.SetWithoutNotify(CrossHair.ins is { } sign && sign.GetOpen() && sign.GetOnlyShow());
        crosshair.Changed = isOn => CrossHair.ins?.SetOnlyShow(isOn);
    }

    private void LoadMyRecord()
    {
        // Runs once for each account: scope off, faster arrow on. The mark set here keeps later
        // starts from overwriting the player's own choice.
        if (CommonConfig.SpecialVersion1 && Stage.Store.Whole(DefaultsKey) == 0)
        {
            Stage.Store.Set(DefaultsKey, 1);
            Stage.Store.Set(ScaleAimKey, 0);
            Stage.Store.Set(ScaleShootKey, 1);
        }

        // PlayerHelp is a struct, so each entry is its own copy, and both players start from this
        // account's choices. A stored 1 counts only while the matching prop is in use.
        Array.Fill(helps, new PlayerHelp
        {
            Scope = Stage.Store.Whole(ScaleAimKey) == 1 && GetPropScaleAimValue() >= 1,
            FasterArrow = Stage.Store.Whole(ScaleShootKey) == 1 && getScaleShootProp() is not null,
        });
    }

    /// <summary>
    /// Clearing the static copy makes sure that just one view takes it over.
    /// </summary>
    private void applyPlayerRecordsWhenGameTryAgain()
    {
        playerRecords?.CopyTo(helps, 0);
        playerRecords = null;
    }

    /// <summary>
    /// The button has already changed when this runs, so IsOn is what the player wants. If opening
    /// fails, the button is put back silently, as a notification would lead here again.
    /// </summary>
    private static void Switch(ToolSwitch button, PassingTip tip, Func<bool> open, Action close)
    {
        AudioMgr.ins.PlayBtn();
        if (!button.IsOn)
        {
            close();
        }
        else if (!open())
        {
            button.SetWithoutNotify(false);
            tip.Show();
        }
    }

    private void ShowScaleAim(bool isOn)
    {
        // Writing both together keeps OnFrame from seeing a difference and acting on it.
        scaleAimOn = helps[GetCurPlayerIndex()].Scope = isOn;
        btnScaleAim.SetWithoutNotify(isOn);
    }

    private void ShowScaleShoot(bool isOn, int factor)
    {
        scaleShootOn = helps[GetCurPlayerIndex()].FasterArrow = isOn;
        btnScaleShoot.SetWithoutNotify(isOn);
        // With no bow in the scene only the record and the button change.
        if (ArmBow.ins is { } bow) bow.shootScaleValue = factor;
    }

    /// <summary>
    /// Listeners are told after the aim is reset, and also when there is no AimHandler.
    /// </summary>
    private void Recentre()
    {
        AimHandler.ins?.DoIdentity();
        action_OnClickBtnIdentity?.Invoke();
    }
}
