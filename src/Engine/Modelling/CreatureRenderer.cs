using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Modelling;

/// <summary>One living animal: a creature's skin, bent into a pose of its own.</summary>
public sealed class CreatureRenderer : MeshRenderer
{
    private readonly Creature? creature;
    [NotCopied] private Pose? pose;
    private bool isBent;

    public CreatureRenderer() { }

    public CreatureRenderer(Creature creature, params ReadOnlySpan<Material> materials) : base(creature.Skin.Copy(), materials) =>
        this.creature = creature;

    public Creature Creature => creature ?? throw new InvalidOperationException("This renderer was made without a creature.");

    public Pose Pose => pose ??= new Pose(Creature.Body);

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
        isBent = false;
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

    public override void Prepare()
    {
        if (isBent || Mesh is null) return;
        isBent = true;
        Pose.Bend(Creature, Mesh);
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        // A copied animal bends a skin of its own.
        Mesh = Creature.Skin.Copy();
        // It stretches when it runs.
        Mesh.Bounds = Mesh.Bounds.Grown(Mesh.Bounds.Radius * 0.3f);
        Settle();
    }
}
