using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>Tells the player which way the aim has left the screen.</summary>
public abstract class OutBoundTip : Component
{
    private int tipIndex = AimEdge.None;

    /// <summary>Has a text below it.</summary>
    public required GameObject outTip { get; init; }

    /// <summary>Whose aim it is.</summary>
    protected virtual PlayerAim Player => PlayerAim.First;

    /// <returns>one of <see cref="AimEdge"/></returns>
    protected abstract int FindOutBound();

    protected override void OnStarted()
    {
        // These hold the aim on the screen by themselves.
        if (BluetoothAim.ins?.ThrowsLight() == true) Enabled = false;
    }

    protected override void OnFrame()
    {
        var index = FindOutBound();
        if (index != tipIndex)
        {
            tipIndex = index;
            if (index != AimEdge.None && outTip.GetBelow<TextGraphic>() is { } text)
                text.Content = TextAutoLanguage2.GetTextByKey($"game_crosshair_outbound_{index}");
        }

        // Whoever aims with mouse or keys sees where it is, and may be on the way to a button. Whoever is asked to aim at the
        // middle has read it there. Nobody means a target while he aims at buttons, or while both players choose a distance or
        // read a result.
        outTip.IsSwitchedOn = index != AimEdge.None && !Player.IsSteady && AutoResetView.Of(Player) is null && !Player.IsPointing
            && SimulateMouseController.ins is not { IsWanted: true };
    }
}
