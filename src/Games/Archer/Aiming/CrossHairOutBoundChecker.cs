using Fletchwise.Device.Aiming;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>For the bow, whose fixed camera stops the aim at its edges.</summary>
public sealed class CrossHairOutBoundChecker(Marksman archer) : OutBoundTip
{
    protected override PlayerAim Player => archer.Player;

    // Whoever aims with a mouse sees where it is, and may be on the way to a button.
    protected override int FindOutBound()
        => WhoAims.Now.IsMouseInHand ? AimEdge.None : archer.Eye.bowCameraFixed?.outBoundIndex ?? AimEdge.None;
}
