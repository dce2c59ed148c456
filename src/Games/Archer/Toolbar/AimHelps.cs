using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>The scope and the faster arrows of one archer, each with its button. For each a player needs a prop.</summary>
public sealed class AimHelps
{
    private const int TextOfNoScope = 111, TextOfNoSpeedCard = 112;
    private const float TipSeconds = 2;

    private readonly ScopeSight sight = new();
    private readonly PassingTip noScope = Tip("text1", TextOfNoScope), noSpeedCard = Tip("text2", TextOfNoSpeedCard);

    public AimHelps()
    {
        Scope.Changed = _ => Switch(Scope, noScope, OpenScope, CloseScope);
        Speed.Changed = _ => Switch(Speed, noSpeedCard, OpenSpeed, CloseSpeed);
    }

    public ToolSwitch Scope { get; } = new() { Name = "Button2", Icon = Icons.Scope };

    public ToolSwitch Speed { get; } = new() { Name = "Button3", Icon = Icons.Speed };

    /// <summary>Say what he lacks.</summary>
    public Element[] Tips => [noScope, noSpeedCard];

    /// <summary>Whom they help; null: nobody yet</summary>
    public Marksman? Archer
    {
        get;
        set
        {
            field = value;
            value?.Helps = this;
        }
    }

    /// <summary>Of the scope, from 1 to 5.</summary>
    public int Level { get; private set; } = 1;

    public bool IsScopeOpen { get; private set; }

    public bool IsSpeedOn { get; private set; }

    /// <summary>The share of the hand's movement that the aim follows while the scope is open.</summary>
    public float Sensitivity => sight.Sensitivity;

    public event Action<bool>? ScopeSwitched, SpeedSwitched;

    /// <summary>0: the player has none in use.</summary>
    public static int LevelInUse => Equipped(PropConfig.ScaleAim)?.scaleValue ?? 0;

    /// <summary>null: the player has none in use</summary>
    public static PropConfig? SpeedCardInUse => Equipped(PropConfig.ScaleShoot);

    /// <returns>false: the player has no scope in use</returns>
    public bool OpenScope()
    {
        var level = LevelInUse;
        if (level < 1) return false;
        Level = level;
        ShowScope(true);
        return true;
    }

    public void CloseScope() => ShowScope(false);

    /// <returns>false: the player has no speed card in use</returns>
    public bool OpenSpeed()
    {
        if (SpeedCardInUse is not { } card) return false;
        ShowSpeed(true, card.scaleValue);
        return true;
    }

    public void CloseSpeed() => ShowSpeed(false, 1);

    /// <summary>In each frame: the eye comes near, or goes back.</summary>
    public void Look()
    {
        if (Archer is { } archer) sight.Display(archer, IsScopeOpen, Level);
    }

    private static PropConfig? Equipped(int type)
        => PropMgr.ins.ListForEquipped().Find(prop => prop.config?.type == type)?.config;

    private static PassingTip Tip(string name, int text) => new()
    {
        Name = name, Words = () => TextAutoLanguage.GetText(text), Seconds = TipSeconds,
        Place = Place.At(Alignment.LowerCenter, new Edges(0, 84, 0, 0)),
    };

    private static void Switch(ToolSwitch button, PassingTip tip, Func<bool> open, Action close)
    {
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

    private void ShowScope(bool isOn)
    {
        IsScopeOpen = isOn;
        Scope.SetWithoutNotify(isOn);
        ScopeSwitched?.Invoke(isOn);
    }

    private void ShowSpeed(bool isOn, int factor)
    {
        IsSpeedOn = isOn;
        Speed.SetWithoutNotify(isOn);
        if (Archer?.Bow is { } bow) bow.shootScaleValue = factor;
        SpeedSwitched?.Invoke(isOn);
    }
}
