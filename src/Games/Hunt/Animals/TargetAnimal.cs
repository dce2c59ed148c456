using System.Globalization;
using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>An animal that can be hit. Where it was hit decides how much that hurts.</summary>
public abstract class TargetAnimal : Component, IPartedTarget
{
    private const string Stone = "StoneObstacle";

    private const float FlashStrength = 0.7f, FlashSeconds = 0.5f, BurstSeconds = 2.5f;

    private static readonly Color flash = "#FFF3D0";

    /// <summary>The animal is dead: once.</summary>
    public event Action<TargetAnimal>? onDie;

    public int hp = 3;

    /// <summary>The same on both machines of an online match.</summary>
    public int uid;

    /// <summary>It only shows what the other machine's animal does.</summary>
    public bool isMirror;

    /// <summary>Of a mirror: who was hit, and where; null: nothing to tell.</summary>
    public string? onHitData;

    /// <summary>No arrow takes the body away: the game does it before the next shot.</summary>
    public bool onDoNextShootWillDestroy;

    /// <summary>Counts its cries.</summary>
    public int injuredID;

    [NotCopied] private List<GameObject>? parts;

    public bool IsDead { get; private set; }

    /// <summary>By the last arrow.</summary>
    protected bool IsHitOnLeft { get; private set; }

    /// <summary>null: a mirror goes nowhere by itself</summary>
    protected Travel? travel { get; private set; }

    /// <summary>All hunts are measured from here.</summary>
    public Transform animalsBaseT
        => Transform.Parent ?? throw new InvalidOperationException($"'{Name}' stands outside the hunt.");

    /// <summary>What can be hit, depth first: its order is the same on every machine.</summary>
    public IReadOnlyList<GameObject> targetAnimalParts => parts ??= FindParts();

    /// <summary>The bow stands for the hunter.</summary>
    public static Vector3 hunterPosition => ArmBow.ins?.Transform.Position ?? Vector3.Zero;

    /// <summary>Over the ground.</summary>
    public Vector3 GetPointerHunterToMe() => (Transform.Position - hunterPosition) with { Y = 0 };

    public void RotateByWorldY(float degrees) => Transform.TurnAbout(Vector3.UnitY, degrees);

    public int GetOnlineID() => uid;

    public void OnHit(Arrow arrow, Vector3 hitPoint, string partName)
    {
        arrow.Head.Position = hitPoint + arrow.Transform.Forward * IPartedTarget.ArrowDepthMeters;
        arrow.Hit();
        if (arrow.raycastHitTransform is { } part) ShowHit(part, hitPoint);
        if (isMirror) onHitData = string.Create(CultureInfo.InvariantCulture, $"{uid},{partName}");
        else OnHitLogic(arrow, partName);
    }

    public void ShowHit(Transform part, Vector3 hitPoint)
    {
        IsHitOnLeft = Transform.ToLocal(hitPoint).X < 0;
        Burst(Fluff(), hitPoint);
        if (part.Parent?.GameObject.Get<BoneFollower>() is { } zone) Flash(zone.Bone);
    }

    /// <param name="arrow">null: another machine's arrow</param>
    public void OnHitLogic(Arrow? arrow, string partName)
    {
        var damage = DamageTo(partName);
        hp -= damage;
        GameEventCenter.ins.onTargetAnimalHurt?.Invoke(this, damage);
        if (hp < 1) Die(arrow);
        else Hurt();
    }

    /// <summary>It hurts.</summary>
    public void Cry()
    {
        Sound(CrySound);
        injuredID++;
    }

    /// <summary>An arrow has struck something else close by.</summary>
    public virtual void Startle() { }

    protected abstract string CrySound { get; }

    /// <summary>What a hit there takes from its <see cref="hp"/>.</summary>
    protected abstract int DamageTo(string part);

    protected abstract void Hurt();

    /// <summary>What a hit knocks out of it.</summary>
    protected virtual Particles Fluff() => Effects.Dust("#F1E4CC", 0.05f);

    /// <summary>What hides that its body goes.</summary>
    protected virtual Particles Cover() => Effects.Leaves();

    /// <summary>After the last hit; the body stays until the next shot.</summary>
    protected abstract void OnDead(Arrow? arrow);

    /// <param name="reachedMeters">so near to a place it is there</param>
    protected void FindAgent(float reachedMeters)
    {
        var agent = Need<Agent>();
        if (isMirror) agent.Destroy();
        else travel = new Travel(agent, reachedMeters);
    }

    protected void Sound(string name) => AudioMgr.ins.PlayAnimalEffect(name, AudioMgr.GetAudioSource(GameObject));

    /// <summary>Hares and wolves need something to hide behind.</summary>
    protected static void ShowStone()
    {
        if (GameMgr.ins?.GameObject.Find(Stone) is { } stone) stone.IsSwitchedOn = true;
    }

    /// <summary>Nobody sees how.</summary>
    public void Vanish()
    {
        Burst(Cover().OverGround(), Transform.Position);
        GameObject.Destroy();
    }

    private static void Burst(Particles particles, Vector3 place)
        => new GameObject("Burst") { At = place, With = [particles] }.Destroy(BurstSeconds);

    /// <summary>Shows for a moment what was hit.</summary>
    private void Flash(string bone)
    {
        if (GameObject.GetBelow<CreatureRenderer>() is { } body)
            Stage.Tweens.Number(FlashStrength, 0, FlashSeconds, strength => body.Stain(flash, strength, bone)).On(body);
    }

    private void Die(Arrow? arrow)
    {
        if (IsDead) return;
        IsDead = true;
        if (arrow is null) onDoNextShootWillDestroy = true;
        else arrow.onDoNextShoot += Vanish;

        travel?.Agent.Enabled = false;
        onDie?.Invoke(this);
        OnDead(arrow);
    }

    private List<GameObject> FindParts()
    {
        var found = Transform.Tree();
        found.RemoveAll(static part => !part.Name.StartsWith(IPartedTarget.PartPrefix, StringComparison.Ordinal));
        return found;
    }
}
