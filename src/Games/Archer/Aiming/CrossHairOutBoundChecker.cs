using Fletchwise.Device.Aiming;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>For the bow, whose fixed camera stops the aim at its edges.</summary>
public sealed class CrossHairOutBoundChecker(Marksman archer) : OutBoundTip
{
    protected override PlayerAim Player => archer.Player;

    // Below an arrow that is followed, it would be read as a word on the shot.
    protected override int FindOutBound()
        => archer.Eye is { isArrowFollowing: false, bowCameraFixed: { } still } ? still.outBoundIndex : AimEdge.None;
}
