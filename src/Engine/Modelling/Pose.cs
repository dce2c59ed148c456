using System.Numerics;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// One turn, shift and size for each bone of a body. As bones have no resting rotation, a bone's matrix is
/// "move its head to the origin, turn, move back, then do what the parent does".
/// </summary>
public sealed class Pose
{
    private readonly Sculpture body;
    private readonly Quaternion[] turns;
    private readonly Vector3[] shifts;
    private readonly float[] sizes;
    private readonly Matrix4x4[] matrices;

    public Pose(Sculpture body)
    {
        this.body = body;
        var count = body.Bones.Count;
        (turns, shifts, sizes, matrices) = (new Quaternion[count], new Vector3[count], new float[count], new Matrix4x4[count]);
        Clear();
    }

    /// <summary>How high the whole body is above its ground, in metres.</summary>
    public float Lift { get; set; }

    /// <summary>Back to the resting body.</summary>
    public void Clear()
    {
        Lift = 0;
        Array.Fill(turns, Quaternion.Identity);
        Array.Clear(shifts);
        Array.Fill(sizes, 1);
    }

    /// <summary>Degrees. Pitch tips the front down, yaw turns right, roll leans left.</summary>
    public Pose Turn(string bone, float pitch, float yaw = 0, float roll = 0) => Turn(body.Find(bone), pitch, yaw, roll);

    /// <summary>The same for the bone of one <see cref="Side"/>.</summary>
    public Pose Turn(string bone, string side, float pitch, float yaw = 0, float roll = 0) =>
        Turn(body.Find(bone, side), pitch, yaw, roll);

    public Pose Shift(string bone, float x, float y, float z)
    {
        shifts[body.Find(bone)] += new Vector3(x, y, z);
        return this;
    }

    /// <summary>Nearly 0 hides what hangs on a bone: so a bird swaps its open wings for closed ones.</summary>
    public Pose Size(string bone, string side, float size)
    {
        sizes[body.Find(bone, side)] = size;
        return this;
    }

    internal void Take(Pose other)
    {
        other.turns.CopyTo(turns, 0);
        other.shifts.CopyTo(shifts, 0);
        other.sizes.CopyTo(sizes, 0);
        Lift = other.Lift;
    }

    /// <summary>Keeps only what leads here from another pose of the same body.</summary>
    internal void Subtract(Pose other)
    {
        for (var i = 0; i < turns.Length; i++)
        {
            turns[i] *= Quaternion.Conjugate(other.turns[i]);
            shifts[i] -= other.shifts[i];
            sizes[i] -= other.sizes[i];
        }
        Lift -= other.Lift;
    }

    /// <summary>Adds a share of such a difference.</summary>
    internal void Add(Pose difference, float share)
    {
        for (var i = 0; i < turns.Length; i++)
        {
            turns[i] = Quaternion.Slerp(Quaternion.Identity, difference.turns[i], share) * turns[i];
            shifts[i] += difference.shifts[i] * share;
            sizes[i] += difference.sizes[i] * share;
        }
        Lift += difference.Lift * share;
    }

    /// <summary>
    /// Works out where the bones are now; <see cref="Find"/>, <see cref="Hit"/> and <see cref="Bend"/> rely on it.
    /// </summary>
    public void Settle()
    {
        var lift = Matrix4x4.CreateTranslation(0, Lift, 0);
        for (var i = 0; i < matrices.Length; i++)
        {
            var bone = body.Bones[i];
            var turned = Matrix4x4.CreateScale(sizes[i]) * Matrix4x4.CreateFromQuaternion(turns[i]);
            var own = Matrix4x4.CreateTranslation(-bone.Head) * turned * Matrix4x4.CreateTranslation(bone.Head + shifts[i]);
            matrices[i] = bone.Parent < 0 ? own * lift : own * matrices[bone.Parent];
        }
    }

    /// <summary>Where a point of the resting body is now.</summary>
    public Vector3 Find(string bone, Vector3 restingPoint) => Vector3.Transform(restingPoint, matrices[body.Find(bone)]);

    /// <summary>How a bone is turned now, with all above it.</summary>
    public Quaternion TurnOf(string bone)
    {
        var turn = Quaternion.Identity;
        for (var i = body.Find(bone); i >= 0; i = body.Bones[i].Parent) turn = turns[i] * turn;
        return turn;
    }

    /// <summary>
    /// The bone that a straight flight meets first, exactly as posed, and where; null: it misses. All in the body's own space.
    /// A margin makes small animals kinder to beginners.
    /// </summary>
    public string? Hit(Vector3 from, Vector3 to, float marginMeters, out Vector3 where)
    {
        const float hidden = 0.5f;
        var first = 1f;
        string? part = null;
        for (var i = 0; i < matrices.Length; i++)
        {
            if (sizes[i] < hidden || !Matrix4x4.Invert(matrices[i], out var back)) continue;
            var t = body.Meet(i, Vector3.Transform(from, back), Vector3.Transform(to, back), marginMeters);
            if (t >= first) continue;
            (first, part) = (t, body.Bones[i].Name);
        }
        where = Vector3.Lerp(from, to, first);
        return part;
    }

    /// <summary>Bends the resting skin of a creature into this pose.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Bend(Creature creature, Mesh into)
    {
        ReadOnlySpan<Vertex> resting = creature.Skin.Vertices;
        ReadOnlySpan<SkinWeight> weights = creature.Weights;
        Span<Vertex> bent = into.Vertices;
        for (var i = 0; i < resting.Length; i++)
        {
            var (bones, shares) = weights[i];
            var matrix = matrices[bones.R];
            if (shares.R < 255)
            {
                matrix *= shares.R / 255f;
                if (shares.G > 0) matrix += matrices[bones.G] * (shares.G / 255f);
                if (shares.B > 0) matrix += matrices[bones.B] * (shares.B / 255f);
                if (shares.A > 0) matrix += matrices[bones.A] * (shares.A / 255f);
            }
            bent[i].Position = Vector3.Transform(resting[i].Position, matrix);
            bent[i].Normal = Vector3.TransformNormal(resting[i].Normal, matrix);
        }
        into.Changed();
    }

    private Pose Turn(int bone, float pitch, float yaw, float roll)
    {
        turns[bone] = Sculpture.Turn(pitch, yaw, roll) * turns[bone];
        return this;
    }
}
