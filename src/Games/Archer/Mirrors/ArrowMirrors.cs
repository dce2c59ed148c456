using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>All arrows that another player has in the air or in the target.</summary>
public sealed class ArrowMirrors
{
    private readonly Dictionary<int, ArrowSync> arrowSyncMap = [];

    public int Count => arrowSyncMap.Count;

    /// <summary>One has struck what is no target, there.</summary>
    public Action<Vector3>? Missed { get; set; }

    /// <summary>Shows these arrows and no others.</summary>
    /// <param name="arrow">what a new one is made from</param>
    public void Refresh(List<ArrowSync.SyncData> records, Template arrow)
    {
        foreach (var mirror in arrowSyncMap.Values) mirror.hasSetSyncData = false;
        foreach (var record in records)
        {
            var isNew = !arrowSyncMap.TryGetValue(record.id, out var mirror);
            mirror ??= arrowSyncMap[record.id] = arrow.Make().Add(new ArrowSync { Missed = Missed });
            mirror.hasSetSyncData = true;
            // An animal may have taken it along: the other machine will hear of that.
            if (mirror.Exists()) mirror.SetSyncData(record, isNew);
        }

        foreach (var (id, mirror) in arrowSyncMap)
        {
            if (mirror.hasSetSyncData) continue;
            arrowSyncMap.Remove(id);
            if (!mirror.Exists()) continue;
            mirror.EndShow();
            mirror.GameObject.Destroy();
        }
    }

    /// <summary>Nobody looks after them any more.</summary>
    public void EndShows()
    {
        foreach (var mirror in arrowSyncMap.Values) mirror.EndShow();
    }
}
