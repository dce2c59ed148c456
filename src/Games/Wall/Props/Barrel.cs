using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Blows up, once, and hurts the monsters around it. One that is left at the end is worth a bonus.</summary>
public sealed class Barrel : StageProperty
{
    private const float SwellSeconds = 0.12f;
    private const double SecondsOfBlast = 2;

    private float swelling;

    public override StagePropertyType propType => StagePropertyType.Barrel;

    /// <summary>What is seen of it until it is gone.</summary>
    public required MeshRenderer Skin { get; init; }

    public required Engine.Physics.Collider Shell { get; init; }

    public required Transform Blast { get; init; }

    public override void PropTrigger(PlayerTypeEnum player)
    {
        if (!Shell.Enabled) return;
        StopRoutines();
        Shell.Enabled = false;
        swelling = SwellSeconds;
        if (ProcessManager.GetInstance().CurrLevel > 0) Game.BarrelTriggerCount++;
        Play("StageProperty/Barrel_Trigger");
        Blast.Clear();
        Blast.Play();
        Game.Field.Wall.Shake();

        var (data, enemies) = (propData, EnemyManager.GetInstance().enemyList);
        for (var i = enemies.Count - 1; i >= 0; i--)
            if (Vector3.Distance(enemies[i].Transform.Position, Transform.Position) <= data.radius)
                enemies[i].Hitted(data.atk, false, player);
    }

    public override void ResetProp()
    {
        if (swelling > 0) Start(ResetSelfWaitForAnim());
        else Stand();
    }

    /// <summary>It is just blowing up: the next one stands there when the smoke is gone.</summary>
    public IEnumerator<Wait> ResetSelfWaitForAnim()
    {
        yield return Wait.Seconds(SecondsOfBlast);
        Stand();
    }

    protected override void OnFrame()
    {
        if (swelling <= 0) return;
        swelling -= Clock.FrameSeconds;
        Skin.Transform.LocalScale = new Vector3(1 + 0.4f * (1 - swelling / SwellSeconds));
        if (swelling <= 0) Skin.Enabled = false;
    }

    private void Stand()
    {
        Shell.Enabled = Skin.Enabled = true;
        Skin.Transform.LocalScale = Vector3.One;
    }
}
