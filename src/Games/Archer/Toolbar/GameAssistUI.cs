using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>The buttons beside a game of archery or hunting. For the scope and faster arrows a player needs a prop.</summary>
[Template(ArcherCanvas.Toolbar)]
public sealed class GameAssistUI : ViewBase, ICrosshairSwitch
{
    private static readonly Slot<GameAssistUI?> sole = new(static () => null);

    private readonly ToolButton rules = new() { Name = "Button1", Icon = Icons.Rules };
    private readonly AimHelps own = new();
    private readonly ToolButton identity = new() { Name = "Button4", Icon = Icons.Recenter };
    private readonly ToolSwitch crosshair = new() { Name = "Button5", Icon = Icons.Crosshair };
    private readonly ToolSwitch closeUp = new() { Name = "Button10", Icon = Icons.CloseUp };
    private readonly PlayerHelps helps = new();
    private Column? tools; // null: it doesn't stand yet

    /// <summary>The player has centred the aim: the guide for new players listens.</summary>
    public Action? action_OnClickBtnIdentity;

    /// <summary>null: this scene has none</summary>
    public static GameAssistUI? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>Whom it helps; null: nobody yet</summary>
    public Marksman? Archer { get => own.Archer; set => own.Archer = value; }

    /// <summary>A picture of the target from near; null: this game has none</summary>
    public GameObject? CloseUp { get; set; }

    /// <summary>Of the scope, from 1 to 5.</summary>
    public int aimScaleValue => own.Level;

    /// <summary>Of the other player's scope in a match online; 0: it is closed</summary>
    public int playerScaleAimValue_OnlinePK { get; set; }

    public bool scaleAimOn => own.IsScopeOpen;

    public bool scaleShootOn => own.IsSpeedOn;

    /// <summary>The share of the hand's movement that the aim follows while the scope is open.</summary>
    public float currentSensitivity => own.Sensitivity;

    /// <summary>null: this edition has none</summary>
    public RectTransform? CentringButton => identity.IsVisible ? identity.Rect : null;

    protected override Theme Theme => Theme.Night;

    public static int GetMyPlayerIndex() => 0;

    /// <summary>Who of the players at this machine shoots now.</summary>
    public static int GetCurPlayerIndex() => GameMgr.ins?.gameMode?.currentPlayerIndex ?? 0;

    /// <summary>0: the player has none in use.</summary>
    public static int GetPropScaleAimValue() => AimHelps.LevelInUse;

    /// <summary>null: the player has none in use</summary>
    public static PropConfig? getScaleShootProp() => AimHelps.SpeedCardInUse;

    public void onBtnBack() => GameMgr.ins?.Leave();

    /// <returns>false: the player has no scope in use</returns>
    public bool openScaleAim() => own.OpenScope();

    public void closeScaleAim() => own.CloseScope();

    /// <returns>false: the player has no speed card in use</returns>
    public bool openScaleShoot() => own.OpenSpeed();

    public void closeScaleShoot() => own.CloseSpeed();

    /// <summary>The same two players go on with what they have switched on.</summary>
    public void recordPlayerRecordsWhenGameTryAgain() => helps.KeepForReplay();

    void ICrosshairSwitch.ToggleCrosshair()
    {
        var isOn = Archer?.CrossHair?.GetOnlyShow() == false;
        crosshair.SetWithoutNotify(isOn);
        SwitchCrossHair(isOn);
    }

    /// <summary>One more tool, which only this game has.</summary>
    public void Offer(Element tool) => tools?.Add(tool);

    protected override Element Build() => new Area
    {
        Children =
        [
            new ToolButton
            {
                Name = "Button0", Icon = Icons.Back, Clicked = onBtnBack,
                Place = Place.At(Alignment.UpperLeft, new Edges(48, 0, 0, 24)),
            },
            tools = new Column
            {
                Name = "Tools", Place = Place.At(Alignment.UpperRight, new Edges(0, 0, 48, 24)),
                Children = [rules, own.Scope, own.Speed, identity, crosshair, closeUp],
            },
            .. own.Tips,
        ],
    };

    protected override void OnCreated()
    {
        ins = this;
        GameDisplays.Add(this);
        // Whoever turns back before he has seen it keeps what he has.
        helps.Load(GetPropScaleAimValue() >= 1, getScaleShootProp() is not null);
    }

    protected override void OnStarted()
    {
        ShowWhatServes();
        PlayerAim.First.WayChanged += ShowWhatServes;
        if (AimHandler.ins is { } aim) aim.Crosshair = this;
        rules.Clicked = OpenRules;
        identity.CentresWith(Recentre);
        own.ScopeSwitched += isOn => helps.Of(GetCurPlayerIndex()).Scope = isOn;
        own.SpeedSwitched += isOn => helps.Of(GetCurPlayerIndex()).FasterArrow = isOn;
        crosshair.Changed = SwitchCrossHair;
        closeUp.Changed = _ => SwitchCloseUp();
        ToolWord.Explain(
            ToolWord.BeginRound(), isAtLeft: false,
            (rules, 200), (own.Scope, 201), (own.Speed, 202), (identity, 203), (crosshair, 306), (closeUp, 204));
    }

    protected override void OnFrame()
    {
        var help = helps.Of(GetCurPlayerIndex());
        if (help.Scope != scaleAimOn && !(help.Scope && openScaleAim())) closeScaleAim();
        if (help.FasterArrow != scaleShootOn && !(help.FasterArrow && openScaleShoot())) closeScaleShoot();
        own.Look();

        // The game opens it too.
        closeUp.SetWithoutNotify(CloseUp is { IsSwitchedOn: true });
    }

    protected override void OnDestroyed()
    {
        PlayerAim.First.WayChanged -= ShowWhatServes;
        helps.Save();
    }

    private static void OpenRules() => GameMgr.ins?.ShowRules();

    private void SwitchCrossHair(bool isOn)
    {
        Archer?.CrossHair?.SetOnlyShow(isOn);
        InfraredDemo.ins?.setCrosshairValue(isOn);
    }

    private void SwitchCloseUp()
    {
        if (CloseUp.Exists()) CloseUp.IsSwitchedOn = !CloseUp.IsSwitchedOn;
    }

    private void ShowWhatServes()
    {
        var isForPlayers = !CommonConfig.StandaloneModeOrPlatformB;
        rules.IsVisible = isForPlayers && GameMgr.RuleTexts.Count > 0;
        own.Scope.IsVisible = identity.IsVisible = isForPlayers;
        own.Speed.IsVisible = isForPlayers && !GlobalData.IsGun;
        crosshair.IsVisible = isForPlayers && PlayerAim.First.FollowsLight;
        closeUp.IsVisible = CloseUp is not null;
        Archer?.CrossHair?.SetOnlyShow(CrosshairWish.WasWished);
        crosshair.SetWithoutNotify(Archer?.CrossHair is { } sign && sign.GetOpen() && sign.GetOnlyShow());
    }

    private void Recentre()
    {
        AutoResetView.DoIdentity();
        action_OnClickBtnIdentity?.Invoke();
    }
}
