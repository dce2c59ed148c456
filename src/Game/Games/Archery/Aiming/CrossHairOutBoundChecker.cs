using Fletchwise.Game.Games.Archery.Cameras;

namespace Fletchwise.Game.Games.Archery.Aiming;

/// <summary>For the bow, whose fixed camera stops the aim at its edges.</summary>
public sealed class CrossHairOutBoundChecker : OutBoundTip
{
    protected override int FindOutBound() => BowCamera.ins?.bowCameraFixed?.outBoundIndex ?? -1;
}
