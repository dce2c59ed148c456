using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Places;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A figure whose parts have to be hit in an order. Any other hit does nothing to it.</summary>
public sealed class MozambiqueHumanoidShotTarget : HumanoidShotTarget
{
    private static readonly Color struck = new(1, 0, 0);

    private readonly List<HumanoidPartShotTarget> hitParts = [];

    /// <summary>What has to be hit, one after the other.</summary>
    public required HumanoidPartType[] m_NeedOrder { get; init; }

    /// <summary>Carries it, from the floor up.</summary>
    public required Transform Post { get; init; }

    public int next_MozambiqueIndex { get; private set; }

    public int currentHitIndex { get; private set; }

    /// <summary>The last hit was out of order.</summary>
    public bool isCurFalseHit { get; private set; }

    protected override float DustHeight => 2;

    public void InitMozambiqueHumanoidShotTarget()
    {
        (next_MozambiqueIndex, currentHitIndex, isCurFalseHit) = (0, 0, false);
        hitParts.Clear();
        Post.LocalScale = new Vector3(1, Transform.Position.Y - SimulatorPlaces.Floor, 1);
        if (Camera.Main is not { } eye) return;
        var way = (eye.Transform.Position - Transform.Position) with { Y = 0 };
        Transform.Rotation = Rotation.Look(way);
    }

    public override void CauseHumanoidPartReduceHP(HumanoidPartShotTarget part)
    {
        isCurFalseHit = next_MozambiqueIndex >= m_NeedOrder.Length || part.PartType != m_NeedOrder[next_MozambiqueIndex]
            || hitParts.Contains(part);
        if (isCurFalseHit)
        {
            SoundManager.GetInstance().PlaySoundEffect(TargetSounds.Pad, false);
            return;
        }

        hitParts.Add(part);
        TakeHit(part);
        part.SetColor(struck);
        currentHitIndex = next_MozambiqueIndex++;
    }
}
