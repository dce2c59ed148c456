using System.Numerics;
using ArclumeSDK.Protocol;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Archer.Guide;

/// <summary>
/// Leads a player through his first game with a controller that the camera sees: he hits four targets, meets the crosshair, and
/// says where the middle is. One picture and one sentence a page.
/// </summary>
[Template(Path)]
public sealed class InfraredGuider : ViewBase, IDeviceKeyGuide
{
    public const string Path = "Prefabs/Views/InfraredGuider";

    private const int Order = 60; // above every display of a game
    private const float TargetUnits = 150, JumpSeconds = 0.45f;

    private static readonly Slot<InfraredGuider?> sole = new(static () => null);

    private readonly Picture picture = new() { Path = "art/step-guide-hit", IsWhole = true, Height = 210 };
    private readonly Strong sentence = new() { Key = "infrared-guide_hit", Align = Alignment.MiddleCenter };
    private readonly IconButton firstPage = new()
    {
        Name = "BtnFirstPage", Icon = Icons.Previous, IsSmall = true, IsVisible = false,
    };
    private readonly IconButton camera = new() { Name = "cameraSensitivityBtn", Icon = Icons.Sliders, IsSmall = true };
    private readonly CardButton[] targets;
    private readonly Area range, jumps = new() { Name = "Jumps" };
    private readonly Card page;
    private int hits;

    public InfraredGuider()
    {
        targets =
        [
            Target(Alignment.UpperCenter, new Edges(0, 0, 80, 130)), Target(Alignment.UpperRight, new Edges(0, 0, 290, 130)),
            Target(Alignment.LowerCenter, new Edges(0, 90, 80, 0)), Target(Alignment.LowerRight, new Edges(0, 90, 290, 0)),
        ];
        range = new Area { Name = "Targets", Children = targets };
        page = new Card
        {
            Name = "Page", Width = 380, Align = Alignment.MiddleCenter,
            Place = Place.At(Alignment.LowerLeft, new Edges(28, 40, 0, 0)),
            Children =
            [
                picture, sentence,
                new Column
                {
                    Spacing = 4, IsVisible = InfraredDemo.Has(InfraredDemo.Brightness),
                    Children =
                    [
                        new Caption { Key = "Brightness", Align = Alignment.MiddleCenter },
                        new CameraLevel(null, InfraredDemo.Brightness),
                    ],
                },
                new Row { Align = Alignment.MiddleCenter, Children = [firstPage, camera] },
            ],
        };
        firstPage.Clicked = OnStep1Collision;
        camera.Clicked = () => new InfraredLightGuider().Open(this);
    }

    /// <summary>null: nobody is led</summary>
    public static InfraredGuider? ins { get => sole.Value; private set => sole.Value = value; }

    public TipStep mTipStep { get; private set; }

    protected override Theme Theme => Theme.Day;

    protected override int? SortOrder => Order;

    /// <summary>What the model's key is called, and whether the texts speak of a bow.</summary>
    private static (string CrossHair, string Next, string Hold)? Texts
    {
        get
        {
            if (BluetoothAim.ins is not { } link) return null;
            if (link.isMainConnectToTAVROPRO()) return ("TopTip_CrossHair", "TopTip_CrossHair2", "infrared-guide_hold");
            if (link.isMainConnectToMELQORAPRO() || link.isMainConnectToGunType() == AimDeviceType.RifleK52)
                return ("TopTip_CrossHairPro", "TopTip_CrossHairGunPro2", "infrared-guide_hold-grip");
            return link.isMainConnectToGun()
                ? ("TopTip_CrossHairGunPro", "TopTip_CrossHairGunPro2", "infrared-guide_hold-gun")
                : null;
        }
    }

    private static string DoneKey => InfraredGuideRecord.GetInfraredGuiderKey(
        BluetoothAim.ins?.myBluetoothDeviceType ?? BluetoothDeviceType.NONE);

    /// <summary>At the start of a game: for whoever comes from the search for the display.</summary>
    public static void BeginIfAsked()
    {
        var store = Stage.Current.Store;
        if (store.Whole(InfraredGuideRecord.AskedKey) != InfraredGuideRecord.Asked) return;
        store.Set(InfraredGuideRecord.AskedKey, InfraredGuideRecord.Answered);
        Stage.Current.Templates.Make(Path);
    }

    /// <summary>The player is through: from the next time on he goes straight home.</summary>
    public static void KeepAsDone() => Stage.Current.Store.Set(DoneKey, 1);

    public void SetTipState(TipStep step)
    {
        mTipStep = step;
        switch (step)
        {
            case TipStep.None: Show("art/step-guide-hit", "infrared-guide_hit"); break;
            case TipStep.CrossHairTip: Show("art/step-guide-key", Texts?.CrossHair); break;
            case TipStep.CalibrationOffset: Show("art/step-guide-hold", Texts?.Hold); break;
            case TipStep.Finish: Show("art/step-centre", "infrared-guide_done"); break;
        }
    }

    /// <summary>A target of the first page is hit.</summary>
    public void SetCollisionEvent()
    {
        if (++hits < targets.Length) return;
        if (Stage.Store.Whole(DoneKey) != 1)
        {
            OnStep2ShootTest();
            return;
        }

        GameMgr.bNavBack = false;
        Stage.Scenes.Load("Home");
    }

    /// <summary>Back to the targets. They have been hit once: from now on a single one leads on.</summary>
    public void OnStep1Collision()
    {
        if (!firstPage.IsVisible) return;
        firstPage.IsVisible = false;
        foreach (var target in targets) target.IsVisible = true;
        SimulateMouseController.ins?.AddOpenLocker(this);
        SetTipState(TipStep.None);
    }

    /// <summary>The key of the controller: it switches the crosshair, and the second time leads on.</summary>
    public void onClickDevice()
    {
        if (mTipStep != TipStep.CrossHairTip) return;
        AimHandler.ins?.Crosshair?.ToggleCrosshair();
        if (GameMgr.ButtonCount++ == 0)
        {
            Show("art/step-guide-crosshair", Texts?.Next);
            return;
        }

        GameMgr.ButtonCount = 0;
        SetTipState(TipStep.CalibrationOffset);
    }

    /// <summary>The key is held: now the player aims at the middle for a while.</summary>
    public void onLongClickDevice()
    {
        if (mTipStep is TipStep.CalibrationOffset or TipStep.Finish) AutoResetView.onInfraredGuiderAutoResetView();
    }

    protected override Element Build() => new Area { Children = [range, jumps, page] };

    protected override void OnCreated()
    {
        ins = this;
        if (AimHandler.ins is { } aim) aim.KeyGuide = this;
        if (InfraredDemo.ins is { } hub) hub.Centred += Finish;
    }

    protected override void OnStarted()
    {
        SimulateMouseController.ins?.AddOpenLocker(this);
        // Once the targets are hit, the keys are the game's again. Whoever aims finds none marked: he has to hit it.
        range.GameObject.Add(new KeyBoardNavigation
        {
            WaitsForKeys = true,
            StartAt = () => Array.Find(targets, static target => target.IsVisible)?.Get<Selectable>(),
            Annex = () => mTipStep == TipStep.None ? page.GameObject.Transform : null,
        });
    }

    protected override void OnFrame()
    {
        // While he aims at the middle, another sentence says so.
        var isAiming = AutoResetView.ins.Exists();
        if (page.IsVisible == isAiming) page.IsVisible = !isAiming;
    }

    protected override void OnDestroyed()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        if (InfraredDemo.ins is { } hub) hub.Centred -= Finish;
    }

    private void Finish() => SetTipState(TipStep.Finish);

    private void OnStep2ShootTest()
    {
        GameMgr.ButtonCount = 0;
        // He is to switch it off and on again, and may have left it hidden.
        if (CrossHair.ins?.GetOnlyShow() == false) AimHandler.ins?.Crosshair?.ToggleCrosshair();
        foreach (var target in targets) target.IsVisible = false;
        SetTipState(TipStep.CrossHairTip);
        Start(PutPointerDown());
    }

    /// <summary>Buttons are hit with the aimed pointer, what comes now without.</summary>
    private IEnumerator<Wait> PutPointerDown()
    {
        yield return Wait.EndOfFrame; // the shot that hit is still the pointer's
        SimulateMouseController.ins?.RemoveOpenLocker(this);
        firstPage.IsVisible = true;
    }

    /// <param name="key">null: nothing is known of the model's key</param>
    private void Show(string page, string? key)
    {
        picture.Path = page;
        sentence.IsVisible = key is not null;
        if (key is null) return;
        var seconds = GlobalData.IsGun ? CommonConfig.calibrationTimeGun : CommonConfig.calibrationTimeArchery;
        sentence.Arguments = [(int)MathF.Ceiling(seconds)];
        sentence.Key = key;
    }

    private CardButton Target(Alignment at, Edges margin)
    {
        var target = new CardButton
        {
            Name = $"Target{at}", Width = TargetUnits, Height = TargetUnits, Radius = TargetUnits / 2, Padding = 6,
            Place = Place.At(at, margin), Children = [new Picture { Path = "art/target-face", IsWhole = true, Share = 1 }],
        };
        target.Clicked = () =>
        {
            target.IsVisible = false;
            LetJump(target.Place);
            SetCollisionEvent();
        };
        return target;
    }

    /// <summary>Straw sounds, and the target jumps at him before it is gone.</summary>
    private void LetJump(Place place)
    {
        if (UserSettings.ins.openEffect) SoundSource.PlayOnce(Stage.Resources.Clip("Audios/hit"));
        var face = new Picture { Path = "art/target-face", IsWhole = true };
        var hit = jumps.Add(new Area
        {
            Name = "Hit", Width = TargetUnits, Height = TargetUnits, Place = place, Children = [face],
        });
        var group = hit.Add(new CanvasGroup { TakesHits = false });
        Stage.Tweens.Number(0, 1, JumpSeconds, share =>
        {
            face.GameObject.Transform.LocalScale = new Vector3(1 + share / 2);
            group.Alpha = 1 - share * share;
        }).Eased(Ease.OutCubic).Then(() => hit.Destroy()).On(this);
    }
}
