/*
 * Reuses objects made from templates, with one queue for each template id. A request takes a
 * parked object or makes a new one, and notes its tag in m_GoTag. A return hangs the object,
 * switched off, under CachePanel and uses that tag to find its queue.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>Keeps what was used, to hand it out again.</summary>
public sealed class ObjectPoolManager : BaseManager<ObjectPoolManager>
{
    private readonly Dictionary<string, Queue<GameObject>> m_Pool = [];
    private readonly ConditionalWeakTable<GameObject, string> m_GoTag = []; // whoever destroys a piece needn't say so
    private GameObject? CachePanel; // null: nothing came back yet

    public GameObject RequestCacheGameObejct(Template template)
    {
        var tag = template.Id.ToString(CultureInfo.InvariantCulture);
        var piece = GetFromPool(tag);
        if (piece is null)
        {
            piece = template.Make();
            piece.Name = template.Name + Stage.Current.Clock.GameSeconds.ToString(CultureInfo.InvariantCulture);
        }

        // A reused piece needs this too, as its return took the tag away.
        m_GoTag.AddOrUpdate(piece, tag);
        return piece;
    }

    /// <summary>What was never handed out is put away for good.</summary>
    public void ReturnCacheGameObejct(GameObject? obj)
    {
        // The panel persists, so parked objects outlive a change of scene.
        if (!CachePanel.Exists()) (CachePanel = new GameObject("CachePanel")).Persist();
        if (!obj.Exists()) return;
        obj.Transform.SetParent(CachePanel.Transform);
        obj.IsSwitchedOn = false;
        // Removing the tag makes a second return of the same object stop here. Otherwise it would
        // stand in the queue twice and could go to two callers.
        if (!m_GoTag.Remove(obj, out var tag)) return;
        if (!m_Pool.TryGetValue(tag, out var parked)) m_Pool[tag] = parked = [];
        parked.Enqueue(obj);
    }

    public void ClearCachePool()
    {
        m_Pool.Clear();
        m_GoTag.Clear();
    }

    /// <summary>null: all are out</summary>
    private GameObject? GetFromPool(string tag)
    {
        if (!m_Pool.TryGetValue(tag, out var parked)) return null;
        while (parked.TryDequeue(out var piece))
        {
            // A piece may have been destroyed while parked; it is dropped and the next one tried.
            if (!piece.Exists()) continue;
            piece.IsSwitchedOn = true;
            return piece;
        }

        return null;
    }
}
