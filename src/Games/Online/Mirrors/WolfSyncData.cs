using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

internal sealed class WolfSyncData : AnimalSyncData<Wolf>
{
    /// <summary>The clip that it plays.</summary>
    public int ai;

    /// <summary>Its colour, from 1 on.</summary>
    public int ct;

    /// <summary>How often it has cried.</summary>
    public int ii;

    /// <summary>How often it has died.</summary>
    public int di;

    public override bool IsSound => base.IsSound && ai < ClipCount;

    public override void SetData(Wolf animal)
    {
        base.SetData(animal);
        (ai, ct, ii, di) = (animal.curAnimIndex, animal.colorType, animal.injuredID, animal.deadID);
    }

    public override void ShowOn(Wolf mirror, float metersPerSecond)
    {
        if (ct != mirror.colorType && ct > 0 && ct <= mirror.materials.Count) mirror.ChangeColorByType(ct);
        mirror.Show(ai, metersPerSecond);
        Hear(mirror, ii);
        if (di == mirror.deadID) return;
        mirror.Expire();
        mirror.deadID = di;
    }
}
