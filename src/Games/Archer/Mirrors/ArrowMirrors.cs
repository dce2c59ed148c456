using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>All arrows that another player has in the air or in the target.</summary>
public sealed class ArrowMirrors
{
    private readonly Dictionary<int, ArrowSync> arrowSyncMap = [];

    public int Count => arrowSyncMap.Count;

    /// <summary>Shows these arrows and no others.</summary>
    /// <param name="arrow">what a new one is made from</param>
    public void Refresh(List<SyncData> records, Template arrow)
    {
        foreach (var mirror in arrowSyncMap.Values) mirror.hasSetSyncData = false;
        foreach (var record in records)
        {
            var isNew = !arrowSyncMap.TryGetValue(record.id, out var mirror) || !mirror.Exists();
            if (isNew) arrowSyncMap[record.id] = mirror = arrow.Make().Add<ArrowSync>();
            mirror!.SetSyncData(record, isNew);
            mirror.hasSetSyncData = true;
        }

        foreach (var (id, mirror) in arrowSyncMap)
        {
            if (mirror.hasSetSyncData) continue;
            arrowSyncMap.Remove(id);
            if (mirror.Exists()) mirror.GameObject.Destroy();
        }
    }
}
