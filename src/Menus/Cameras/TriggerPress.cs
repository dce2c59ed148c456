using Fletchwise.Device.Aiming;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// Until the screen is known a gun can't aim at buttons: its trigger presses the one that is marked. Meanwhile the aimed pointer
/// sleeps.
/// </summary>
/// <param name="takes">uses the press itself; null: nobody does</param>
internal sealed class TriggerPress(Func<bool>? takes = null) : Component
{
    /// <summary>Another screen goes on, or a game begins: the pointer sleeps on.</summary>
    public bool IsHandedOn { get; set; }

    protected override void OnEnabled()
    {
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        AimHandler.ins?.OnCrossBtnEvent += Press;
    }

    protected override void OnDisabled()
    {
        AimHandler.ins?.OnCrossBtnEvent -= Press;
        if (!IsHandedOn) SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
    }

    private void Press()
    {
        // A mouse that plays a gun presses buttons by itself.
        if (MouseArcher.IsPlaying && SimulateMouseController.ins is { IsMouseInHand: true }) return;
        if (takes?.Invoke() != true) KeyBoardSelector.ins?.PressMarked();
    }
}
