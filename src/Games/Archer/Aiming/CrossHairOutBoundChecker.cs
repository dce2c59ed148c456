using Fletchwise.Device.Pointing;
using Fletchwise.Games.Archer.Cameras;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>For the bow, whose fixed camera stops the aim at its edges.</summary>
public sealed class CrossHairOutBoundChecker : OutBoundTip
{
    // Whoever aims with a mouse sees where it is, and may be on the way to a button.
    protected override int FindOutBound()
        => SimulateMouseController.ins is { IsMouseInHand: true } ? -1 : BowCamera.ins?.bowCameraFixed?.outBoundIndex ?? -1;
}
