using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>Tells the player which way the aim has left the screen.</summary>
public abstract class OutBoundTip : Component
{
    private int tipIndex = AimEdge.None;

    /// <summary>Has a text below it.</summary>
    public required GameObject outTip { get; init; }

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

        // Whoever is asked to aim at the middle has read it there, and whoever aims at buttons means no target.
        outTip.IsSwitchedOn = index != AimEdge.None && !AutoResetView.ins.Exists() && !PlayerAim.First.IsPointing;
    }
}
