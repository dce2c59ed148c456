using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>What is seen around an arrow: its trail, the air that it turns, and what it knocks out where it hits.</summary>
public sealed class ArrowEffects : Component
{
    // From the eye it leaves the bow below the aim, no larger than the one on the string, and flies into the aim.
    private const float SizeAtBow = 0.8f, MetersToAim = 7;
    private static readonly Vector3 placeAtBow = new(-0.035f, -0.144f, 0.3f);

    private const float OpenSeconds = 0.6f, InnerSize = 0.12f, OuterSize = 0.26f;

    private Vector3 placeAtAim, sizeAtAim;
    private float shownShare = -1;
    private float trailAtAim;

    public required Trail Trail { get; init; }

    /// <summary>Shaft and feathers, which quiver about the head when it sticks.</summary>
    public required Transform Body { get; init; }

    /// <summary>Two rings of air round the head.</summary>
    public required GameObject Cyclone { get; init; }

    public required GameObject StrawBurst { get; init; }

    public required GameObject GrassBurst { get; init; }

    /// <summary>Shows the arrow where the eye expects it after so many metres.</summary>
    /// <param name="sizeInHand">of the bow, as the eye sees it</param>
    public void Leave(float meters, Vector3 sizeInHand)
    {
        var share = Math.Clamp(meters / MetersToAim, 0, 1);
        if (share == shownShare) return;
        shownShare = share;
        Body.LocalPosition = Vector3.Lerp(placeAtBow * sizeInHand, placeAtAim, share);
        Body.LocalScale = Vector3.Lerp(SizeAtBow * sizeInHand, sizeAtAim, share);
        Trail.HalfWidthMeters = trailAtAim * sizeInHand.X * share;
    }

    public void SetTrail(bool isOn) => Trail.IsGrowing = isOn;

    public void SetCyclone(bool isOn)
    {
        if (Cyclone.IsSwitchedOn == isOn) return;
        Cyclone.IsSwitchedOn = isOn;
        if (!isOn) return;
        Open("kuosan", InnerSize);
        Open("kuosan (1)", OuterSize);
    }

    public void Impact(bool isInStraw)
    {
        if (Marksman.ins is { } archer) DyeTurf(archer.Place.Soil);
        (isInStraw ? StrawBurst : GrassBurst).IsSwitchedOn = true;
        Start(Quiver());
    }

    protected override void OnCreated()
        => (placeAtAim, sizeAtAim, trailAtAim) = (Body.LocalPosition, Body.LocalScale, Trail.HalfWidthMeters);

    private void DyeTurf(Color soil)
    {
        foreach (var part in GrassBurst.GetAll<Particles>())
            part.Colors = part.Shape == QuadShape.Puff ? [soil with { A = 0.45f }] : [soil, Color.Lerp(soil, Color.Black, 0.4f)];
    }

    private IEnumerator<Wait> Quiver()
    {
        for (var degrees = 5f; degrees > 0.4f; degrees *= 0.7f)
        {
            yield return Body.TurnBy(pitch: degrees, seconds: 0.025f);
            yield return Body.TurnBy(pitch: -2 * degrees, seconds: 0.05f);
            yield return Body.TurnBy(pitch: degrees, seconds: 0.025f);
        }
    }

    private void Open(string ring, float size)
    {
        var air = Cyclone.NeedChild(ring).Need<Particles>();
        Stage.Tweens.Number(air.Size, size, OpenSeconds, value => air.Size = value).Eased(Ease.OutQuad).On(air);
    }
}
