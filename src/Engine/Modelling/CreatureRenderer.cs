using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// One living animal: a creature's skin, bent into a pose of its own. From afar, and for its shadow, it is plainer.
/// </summary>
public sealed class CreatureRenderer : MeshRenderer
{
    // An animal that walks to and fro at the limit must not change its skin all the time.
    private const float LeewayMeters = 0.5f;

    private Creature? creature;
    [NotCopied] private Pose? pose;
    [NotCopied] private BentSkin? near;
    [NotCopied] private int grade; // 0: the finest
    [NotCopied] private Vector4[] stains = [];

    public CreatureRenderer() { }

    public CreatureRenderer(Creature creature, params ReadOnlySpan<Material> materials) : base(creature.Skin, materials) =>
        this.creature = creature;

    /// <summary>May change to another of the same bones: to another coat.</summary>
    public Creature Creature
    {
        get => creature ?? throw new InvalidOperationException("This renderer was made without a creature.");
        set
        {
            if (value == creature) return;
            (creature, near) = (value, null);
            Mesh = Near.Mesh;
        }
    }

    public Pose Pose => pose ??= new Pose(Creature.Body);

    private BentSkin Near => near ??= new BentSkin(Creature);

    /// <summary>Takes the pose that a gait has at a moment of its cycle.</summary>
    public void Act(Action<Pose, float> gait, float seconds)
    {
        gait(Pose, seconds);
        Settle();
    }

    /// <summary>To be called after the pose was changed by hand.</summary>
    public void Settle()
    {
        Pose.Settle();
        near?.PoseChanged();
    }

    /// <summary>Colours what hangs on some bones, as a hit does; with a strength of 0 they look as ever.</summary>
    public void Stain(Color color, float strength, params ReadOnlySpan<string> bones)
    {
        if (stains.Length == 0) stains = new Vector4[Creature.Body.Bones.Count];
        foreach (var bone in bones) stains[Creature.Body.Find(bone)] = color.ToVector() with { W = strength };
        Near.StainsChanged();
    }

    /// <summary>Where a point of the resting body is in the world now.</summary>
    public Vector3 Find(string bone, Vector3 restingPoint) => Transform.ToWorld(Pose.Find(bone, restingPoint));

    /// <summary>
    /// The body part that a flight from one point of the world to another meets first, as posed on screen; null: it misses.
    /// </summary>
    public string? Hit(Vector3 from, Vector3 to, float marginMeters, out Vector3 where)
    {
        var part = Pose.Hit(Transform.ToLocal(from), Transform.ToLocal(to), marginMeters, out where);
        where = Transform.ToWorld(where);
        return part;
    }

    public override void Prepare(float meters)
    {
        // A giant is seen well from farther away.
        meters /= MathF.Max(Transform.LocalScale.Y, 1);
        var (skin, next) = (Near, 0);
        for (; meters > skin.EndMeters + (next < grade ? -LeewayMeters : LeewayMeters); next++) skin = skin.Plainer;
        grade = next;
        Mesh = skin.Show(Pose, stains);
    }

    public override Mesh? PrepareShadow() => Near.Plainest.Show(Pose, stains);

    protected internal override void OnCreated()
    {
        base.OnCreated();
        Mesh = Near.Mesh;
        Settle();
    }
}
