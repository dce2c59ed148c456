using System.Numerics;
using System.Text.Json.Serialization;
using Fletchwise.Games.Archer.Mirrors;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

/// <summary>An animal as the other player's machine is told of it. Older games read its fields by name and order.</summary>
internal abstract class AnimalSyncData<T> where T : TargetAnimal
{
    protected const int First = -1, Last = 1;

    private const float FarthestMeters = 1000;

    [JsonPropertyOrder(First)] public int id;

    /// <summary>Its rotation.</summary>
    [JsonPropertyOrder(First)] public float rx, ry, rz, rw;

    [JsonPropertyOrder(First)] public float px, py, pz;

    public Vector3 Position => new(px, py, pz);

    public Quaternion Rotation => new(rx, ry, rz, rw);

    /// <summary>An animal can be so.</summary>
    public virtual bool IsSound => id >= 0 && SyncDataUtil.IsTurn(Rotation) && Position.Length() < FarthestMeters;

    public virtual void SetData(T animal)
    {
        var (turn, place) = (animal.Transform.Rotation, animal.Transform.Position);
        id = animal.uid;
        (rx, ry, rz, rw) = (turn.X, turn.Y, turn.Z, turn.W);
        (px, py, pz) = (place.X, place.Y, place.Z);
    }

    /// <summary>All but its place: that glides.</summary>
    public abstract void ShowOn(T mirror, float metersPerSecond);

    /// <param name="cries">how often it has cried</param>
    protected static void Hear(T mirror, int cries)
    {
        if (cries == mirror.injuredID) return;
        mirror.Cry();
        mirror.injuredID = cries;
    }
}
