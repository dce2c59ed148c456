using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// Until the screen is known a gun can't aim at buttons: its trigger presses the one that is marked, and its key goes on to the
/// next where there are many. Meanwhile the aimed pointer sleeps.
/// </summary>
/// <param name="takes">uses the press itself; null: nobody does</param>
internal sealed class TriggerPress(Func<bool>? takes = null) : Component
{
    private bool isKey; // what is heard next comes from the gun's key, and not from its trigger

    /// <summary>false: there is one button that all come for, and the key presses it, too.</summary>
    public bool HasMany { get; init; }

    /// <summary>Another screen goes on, or a game begins: the pointer sleeps on.</summary>
    public bool IsHandedOn { get; set; }

    protected override void OnEnabled()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        PlayerAim.First.KeyPressed += HearKey;
        AimHandler.ins?.OnCrossBtnEvent += Press;
    }

    protected override void OnDisabled()
    {
        PlayerAim.First.KeyPressed -= HearKey;
        AimHandler.ins?.OnCrossBtnEvent -= Press;
        if (!IsHandedOn) SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
    }

    // A bow has no trigger: its key presses.
    private void HearKey() => isKey = HasMany && GlobalData.IsGun;

    private void Press()
    {
        var goesOn = isKey;
        isKey = false;
        // A mouse that plays a gun presses buttons by itself.
        if (WhoAims.Now.Hand == Hand.Mouse && WhoAims.Now.IsMouseInHand) return;
        if (takes?.Invoke() == true) return;
        if (goesOn) KeyBoardSelector.ins?.HandleInput(1);
        else KeyBoardSelector.ins?.PressMarked();
    }
}
