using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>
/// A monster: it walks its way to the wall, beats on it, and has as many lives as its number says. Each life above the first is a
/// piece of armour.
/// </summary>
public sealed class Enemy : Component
{
    /// <summary>How much larger than usual a monster is for each of its lives.</summary>
    private const float GrowthPerLife = 0.045f;

    private const int Spear = 3, LivesOfRush = 3;
    private const float EndOfState = 0.9f, TextHeight = 11.5f;

    private static readonly Color frozen = new(0.5f, 0.95f, 1.7f);

    private readonly Stack<WornArmour> armorStack = new();
    private WeaponData weapon;
    private Vector3 deadPos;
    private float attackIntervalTime, voiceTime;

    public required StateMachine Anim { get; init; }

    public required SphereCollider Head { get; init; }

    public required CapsuleCollider Body { get; init; }

    public required SoundSource Voice { get; init; }

    /// <summary>From the first piece that a monster gets to the last.</summary>
    public required WornArmour[] Armour { get; init; }

    public required HitGlow Glow { get; init; }

    /// <summary>Frost that hangs on it while it is slow.</summary>
    public required Transform SlowEffect { get; init; }

    /// <summary>Fur that flies.</summary>
    public required Transform DeadEffect { get; init; }

    /// <summary>For a hit in the eye that ends it.</summary>
    public required Transform HeadEffect { get; init; }

    public int hp { get; private set; }

    public int monsterId { get; private set; }

    /// <summary>Counted from 1: sword, axe, spear.</summary>
    public int weaponId { get; private set; }

    /// <summary>Less than 1: it stands before the field and waits to be shot.</summary>
    public int spawnGroupId { get; private set; }

    /// <summary>In units a second.</summary>
    public float speed { get; private set; }

    /// <summary>How many monsters this body has been.</summary>
    public int Lives { get; private set; }

    public bool isBorn { get; private set; }

    public bool isDead { get; private set; }

    private static GameMananger Game => GameMananger.GetInstance();

    private MonsterWalk Walk => field ??= new MonsterWalk(Transform, Anim);

    private MonsterData Data => MonsterModule.GetInstance().GetData(monsterId);

    private bool IsRushing => weaponId == Spear && hp < LivesOfRush;

    public void Init(int monsterId, int weaponId, int spawnGroupId)
    {
        (this.monsterId, this.weaponId, this.spawnGroupId) = (monsterId, weaponId, spawnGroupId);
        Lives++;
        // Else what its last life left unfinished would undress this one.
        StopRoutines();
        (isBorn, isDead, attackIntervalTime, voiceTime) = (true, false, 0, 0);
        Glow.Tint = Color.White;
        Walk.Begin();
        Head.Enabled = Body.Enabled = false;
        hp = monsterId;
        speed = Data.speed;
        weapon = WeaponModule.GetInstance().GetData(weaponId);
        Transform.LocalScale = new Vector3(MonsterBodies.Size * (1 + GrowthPerLife * (hp - 1)));
        if (spawnGroupId < 1) StandAndWait();
        else
        {
            Transform.Position = EnemyManager.GetInstance().GetWayPoints()[spawnGroupId - 1].Transform.Position;
            Transform.Rotation = Rotation.Look(Flat(Game.Field.FinalPos.Position - Transform.Position));
        }

        for (var i = 0; i < Armour.Length; i++)
        {
            if (i >= hp - 1)
            {
                Armour[i].TakeOff();
                continue;
            }

            Armour[i].PutOn();
            armorStack.Push(Armour[i]);
        }
    }

    /// <param name="isHead">hit in the eye</param>
    public void Hitted(int damage, bool isHead, PlayerTypeEnum player)
    {
        if (hp < 1) return;
        hp -= damage;
        Glow.Flash();
        if (hp < 1)
        {
            if (damage == 1) AudioMgr.ins.Play("Voice/Enemy/Hitted", Voice);
            Dead(player);
            if (isHead) HeadEffect.Play();
            CreateBalloon(Transform.Position, isHead);
            return;
        }

        for (var i = 0; i < damage && armorStack.TryPop(out var piece); i++)
        {
            Start(DestroyArmor(piece));
            if (damage == 1) AudioMgr.ins.Play(piece.Sound, Voice);
        }
    }

    public void Dead(PlayerTypeEnum player)
    {
        if (isDead) return;
        isDead = true;
        deadPos = Transform.Position;
        Head.Enabled = Body.Enabled = false;
        while (armorStack.TryPop(out var piece)) Start(DestroyArmor(piece));
        DeadEffect.Play();
        Anim.Parameters.Call(Stage.Dice.Whole(0, 2) == 0 ? "dead1" : "dead2");
        if (spawnGroupId < 1) return;

        var score = Data.num;
        if (!Game.AddScore(score, player)) return;
        // A barrel's fire is higher than they are.
        var aboveHorns = Game.Field.Eye.ToScreen(deadPos + Vector3.UnitY * TextHeight);
        Flotage.Show(aboveHorns, score, "scoreRGB", "scoreUnit", FlotageTypeEnum.Vertical);
    }

    /// <summary>Shot off, it is seen for another second.</summary>
    public IEnumerator<Wait> DestroyArmor(WornArmour armor)
    {
        armor.FlyOff();
        yield return Wait.Seconds(1);
        armor.TakeOff();
    }

    /// <summary>Raises its weapon.</summary>
    public void PlayAttackAnim() => Anim.Parameters.Call(MonsterStates.Attacks[weaponId - 1]);

    /// <summary>The weapon comes down on the wall.</summary>
    public void Attack()
    {
        if (Game.IsOver || isDead) return;
        AudioMgr.ins.Play("Voice/Enemy/Attack", Voice);
        Game.SubHp(weapon.atk);
        // Many beat at once: each writes before itself.
        var wound = Game.Field.HpBarRoot.Position with { Z = Transform.Position.Z };
        var place = Game.Field.Eye.ToScreen(wound + Vector3.UnitY * 5);
        Flotage.Show(place, -weapon.atk, "BloodLossRGB", "hpUnit", FlotageTypeEnum.Fixed);
    }

    /// <summary>Takes one of the ways of a group; without one it stays on its own.</summary>
    public void SetNewWayPoint(int group)
    {
        var ways = WayPointModule.GetInstance().GetDataByGroup(group);
        if (ways.Count == 0) return;
        var way = ways[WeightRandomUtils.GetInstance().GetRandomId(ways.ConvertAll(static way => way.weight)) - 1];
        Walk.Take(way.wayPoint ?? []);
    }

    /// <summary>Out of the field: its body waits for the next monster.</summary>
    public void ResetEnemy()
    {
        while (armorStack.TryPop(out var piece)) piece.TakeOff();
        speed = 0;
        SlowEffect.Clear();
        DeadEffect.Clear();
        HeadEffect.Clear();
        EnemyManager.GetInstance().enemyList.Remove(this);
        ProcessManager.GetInstance().EnemyDead();
        // Only the others come back.
        if (spawnGroupId < 1) GameObject.Destroy();
        else GameObject.IsSwitchedOn = false;
    }

    /// <param name="multiple">of its usual speed</param>
    public void SetSpeed(float multiple)
    {
        if (isDead) return;
        speed = Data.speed * multiple;
        Glow.Tint = frozen;
        if (!SlowEffect.GameObject.IsSwitchedOn) SlowEffect.Play();
    }

    public void ResetSpeed()
    {
        speed = Data.speed;
        Glow.Tint = Color.White;
        SlowEffect.Clear();
    }

    /// <summary>What a monster leaves: red balloons, one more for a hit in the eye.</summary>
    public static void CreateBalloon(Vector3 position, bool isHead)
    {
        for (var i = 0; i < (isHead ? 3 : 2); i++)
        {
            var balloon = BalloonPool.GetInstance().GetRedBalloon();
            balloon.Transform.Position = position + new Vector3(-i, 2, -i);
            balloon.IsSwitchedOn = true;
        }
    }

    protected override void OnCreated() => Anim.Reached += mark =>
    {
        if (mark == MonsterStates.Strike) Attack();
    };

    protected override void OnFrame()
    {
        if (!CheckAnimState()) return;
        var parameters = Anim.Parameters;
        if (!Walk.HasArrived || ProcessManager.GetInstance().CurrLevel < 1) return;
        parameters.Set("run1", false);
        parameters.Set("run2", false);
        if (Game.IsOver) Taunt();
        else if (attackIntervalTime > 0) attackIntervalTime -= Clock.FrameSeconds;
        else
        {
            PlayAttackAnim();
            attackIntervalTime = weapon.cd;
        }
    }

    protected override void OnStep()
    {
        if (isBorn || isDead || ProcessManager.GetInstance().CurrLevel < 1) return;
        if (!Walk.HasArrived)
        {
            Anim.Parameters.Set("run1", !IsRushing);
            Anim.Parameters.Set("run2", IsRushing);
        }

        Walk.Step(speed, Data.speed);
        Walk.KeepApart(EnemyManager.GetInstance().enemyList);
    }

    protected override void OnContact(in Contact contact)
    {
        var point = contact.GameObject;
        if (point.Layer != GameLayers.WayPoint || Walk.Touch(point.Name)) return;
        if (GroupOf(point.Transform.Position) is var group and > 0) SetNewWayPoint(group);
    }

    /// <returns>whether it lives on</returns>
    private bool CheckAnimState()
    {
        if (isBorn && (!Anim.IsIn(MonsterStates.Born) || Anim.Progress > EndOfState))
        {
            isBorn = false;
            Head.Enabled = Body.Enabled = true;
        }

        if (isDead)
        {
            Transform.Position = deadPos;
            if ((Anim.IsIn(MonsterStates.Dead1) || Anim.IsIn(MonsterStates.Dead2)) && Anim.Progress > EndOfState) ResetEnemy();
            return false;
        }

        if (voiceTime > 0) voiceTime -= Clock.FrameSeconds;
        else if (spawnGroupId < 1)
        {
            AudioMgr.ins.Play($"Voice/Enemy/joke_{Stage.Dice.Whole(1, 5)}", Voice);
            voiceTime = ProcessManager.Between("monsterATKVoiceTime");
        }

        return true;
    }

    /// <summary>Turns to the player, and makes fun of him.</summary>
    private void Taunt()
    {
        Transform.Rotation = Rotation.Look(Flat(Game.Field.Eye.Transform.Position - Transform.Position));
        Anim.Parameters.Set("flag", true);
    }

    private void StandAndWait()
    {
        var place = GameModule.GetInstance().GetDoubleParams("startMonsterXZ");
        var sky = new Vector3(place.X, 30, place.Y);
        Transform.Position = sky with { Y = EnemyManager.GroundAt(sky) };
        Taunt();
    }

    /// <summary>0: no monster comes from there</summary>
    private static int GroupOf(Vector3 place)
    {
        var points = EnemyManager.GetInstance().GetWayPoints();
        for (var i = 0; i < points.Count; i++)
            if (Vector3.Distance(points[i].Transform.Position, place) < 1)
                return i + 1;
        return 0;
    }

    private static Vector3 Flat(Vector3 way) => way with { Y = 0 };
}
