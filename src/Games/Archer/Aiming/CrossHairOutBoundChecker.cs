using Fletchwise.Device.Aiming;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>For the bow, whose fixed camera stops the aim at its edges.</summary>
public sealed class CrossHairOutBoundChecker(Marksman archer) : OutBoundTip
{
    protected override PlayerAim Player => archer.Player;

    // Between a shot and the next arrow, it would be read as a word on the shot. Whoever gives the bow away lets it sink.
    protected override int FindOutBound()
        => archer.Bow is { phase: ArmBow.Phase.Drawing or ArmBow.Phase.Ready, banShoot: false }
            && archer.Eye.bowCameraFixed is { } still ? still.outBoundIndex : AimEdge.None;
}
