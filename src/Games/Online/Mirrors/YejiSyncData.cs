using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

internal sealed class YejiSyncData : AnimalSyncData<Yeji>
{
    private const float QuickestSpeed = 10;

    /// <summary>What it is doing: see <see cref="Yeji.mirrorState"/>.</summary>
    public int ms;

    /// <summary>How often it has cried.</summary>
    public int ii;

    /// <summary>Always 0: older games expect it.</summary>
    public int di = 0;

    /// <summary>How quickly it does that.</summary>
    public float asp;

    public override bool IsSound => base.IsSound && ms < YejiStates.Graph.States.Count && asp is >= 0 and < QuickestSpeed;

    public override void SetData(Yeji animal)
    {
        base.SetData(animal);
        (ms, ii, asp) = (animal.mirrorState, animal.injuredID, animal.animatroSpeed);
    }

    public override void ShowOn(Yeji mirror, float metersPerSecond)
    {
        mirror.Show(ms, asp);
        Hear(mirror, ii);
    }
}
