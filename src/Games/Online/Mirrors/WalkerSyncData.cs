/*
 * Copies a walker's clip, colour and cry count into a record at one machine, and shows them on its
 * mirror at the other.
 */
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

internal abstract class WalkerSyncData<T> : AnimalSyncData<T> where T : Walker
{
    private const int ClipCount = 8;

    /// <summary>The clip that it plays.</summary>
    public int ai;

    /// <summary>Its colour, from 1 on.</summary>
    public int ct;

    /// <summary>How often it has cried.</summary>
    public int ii;

    public override bool IsSound => base.IsSound && ai < ClipCount;

    public override void SetData(T animal)
    {
        base.SetData(animal);
        (ai, ct, ii) = (animal.curAnimIndex, animal.colorType, animal.injuredID);
    }

    public override void ShowOn(T mirror, float metersPerSecond)
    {
        // Colours count from 1: with 3 materials, 0 and 4 are passed over and the mirror keeps its
        // colour.
        if (ct != mirror.colorType && ct > 0 && ct <= mirror.materials.Count) mirror.ChangeColorByType(ct);
        mirror.Show(ai, metersPerSecond);
        Hear(mirror, ii);
    }
}
