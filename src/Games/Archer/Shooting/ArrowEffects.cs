using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>What is seen around an arrow: its trail, the air that it turns, and what it knocks out where it hits.</summary>
public sealed class ArrowEffects : Component
{
    private const float OpenSeconds = 0.6f, InnerSize = 0.4f, OuterSize = 0.8f;

    public required Trail Trail { get; init; }

    /// <summary>Shaft and feathers, which quiver about the head when it sticks.</summary>
    public required Transform Body { get; init; }

    /// <summary>Two rings of air round the head.</summary>
    public required GameObject Cyclone { get; init; }

    public required GameObject StrawBurst { get; init; }

    public required GameObject GrassBurst { get; init; }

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
        (isInStraw ? StrawBurst : GrassBurst).IsSwitchedOn = true;
        Start(Quiver());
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
